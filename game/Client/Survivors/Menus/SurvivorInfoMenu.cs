using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One survivor in full: what he can do, what he carries, and how he gets better.</summary>
public sealed class SurvivorInfoMenu : UIMenu<SurvivorInfoMenuArgs>
{
    public MetaEntityIdViews survivor = new();

    public override void Init(SurvivorInfoMenuArgs args) => survivor.Value = args.survivorEntityId;

    public override void GoBack() => CloseSurvivorInfo();

    public void CloseSurvivorInfo() => NewAction().IsCloseSurvivorInfoAction = true;

    public void NextSurvivor() => NewAction().IsSelectNextAction = true;

    public void PreviousSurvivor() => NewAction().IsSelectPreviousAction = true;

    public void ActivateSurvivorLevelUpScreen() => UI.IsLevelUpSurvivorScreen = true;

    public void DisableSurvivorLevelUpScreen()
    {
        UI.IsLevelUpSurvivorScreen = false;
        if (Meta.IsActiveTutorialQuest)
            CloseSurvivorInfo();
    }

    // Escape can close the menu while the new level is being shown, so the flag is cleared here.
    protected override void CleanUp() => UI.IsLevelUpSurvivorScreen = false;
}
