using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Rank_Menu : UIMenu<Rank_MenuArgs>
{
    public IntViews RankLevelViews = new();

    /// <summary>
    /// What the player can clear from the village from this level on or, if that is nothing new, the menu's usual text.
    /// </summary>
    public StringViews NewsViews = new();
    public StringViews RewardIdViews = new();

    /// <summary>What the full stores would lose of the reward, if it were collected now.</summary>
    public StringViews NoRoomViews = new();
    public BoolViews LacksRoomViews = new();

    public override void Init(Rank_MenuArgs args)
    {
        RankLevelViews.Value = args.rankMenuLevel;
        // The reward is that of the level which has been completed.
        var completed = Math.Max(args.rankMenuLevel - 1, 0);
        RewardIdViews.Value = PlayerLevelRewardUI.GetLootTableIdForLevel(completed);
        var gatherable = string.Join(", ", FindNewlyGatherable(args.rankMenuLevel));
        NewsViews.Value =
            gatherable == ""
                ? Localization.Translate(Kind.TextKey)
                : Localization.Format("Label_NowGatherable", gatherable);
        var lost = PlayerLevelRewardUI.FindLost(completed);
        LacksRoomViews.Value = lost != Income.Empty;
        NoRoomViews.Value = Localization.Format("Label_RewardCanWait", Goods.Describe(lost));
    }

    /// <summary>Names what stands about in the village and could not be cleared until this level.</summary>
    static IEnumerable<string> FindNewlyGatherable(int level) =>
        Core.GetGroup(CoreMatcher.BuildingTemplate)
            .Select(building => building.BuildingTemplate.TemplateId)
            .Distinct()
            .Where(template =>
                Meta.Balance.GetBuilding(template).meta is { isGatherable: true } values
                && values.playerLevelRequirement.minLevel == level
            )
            .Select(template => Localization.Translate(template.value))
            .Distinct();
}
