/*
 * Lets the player choose between campaign and raid, each click only creating a request that other
 * systems carry out.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The map of the story's nights.</summary>
public sealed class NightMenu : UIMenu<NightMenuArgs>
{
    public BoolViews IsSurvivalUnlockedViews = new();

    /// <summary>
    /// With a threshold of 5, day 4 shows survival as locked and day 5 as unlocked.
    /// </summary>
    public override void Init(NightMenuArgs args) =>
        IsSurvivalUnlockedViews.Value = Core.Date.Day >= Meta.Balance.GetMisc().survivalUnlockedNight;

    public void CampaignMenuClicked() => NewAction().IsOpenNightCampaignAction = true;

    public void RaidMenuClicked() => DioramaContexts.SharedInstance.Button.CreateOrReplaceClickFindRaidMatch();
}
