namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tester's switches while a testing mode runs.</summary>
public sealed class HudNightTestMode : DioramaBehaviour
{
    const float MoreThanEnoughAdrenaline = 10000;

    bool showsSurvivors;
    bool ignoresMoveDelay;
    bool ignoresConsumableDelay;
    bool firesSkills;
    bool isGodModeWanted = true;

    static UIContext UI => DioramaContexts.SharedInstance.UI;
    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    public void ToggleBar()
    {
        showsSurvivors = !showsSurvivors;
        UI.TryGetEntityWithUIGroup(UIType.SurvivorPanelBar)?.ReplaceToggleUI(showsSurvivors);

        // A night has no enemies to choose from.
        UI.TryGetEntityWithUIGroup(UIType.UnitPanelBar)?.ReplaceToggleUI(!showsSurvivors);
    }

    public void ToggleSurvivorMoveDelay() => UI.ReplaceIgnoreCoreMoveDelay(ignoresMoveDelay = !ignoresMoveDelay);

    public void ToggleConsumableDelay() =>
        UI.ReplaceIgnoreConsumableDelay(ignoresConsumableDelay = !ignoresConsumableDelay);

    public void ToggleAutoSkillActivation() => Core.ReplaceAutoSkillActivation(firesSkills = !firesSkills);

    public void GrantAllSurvivorsMaxAdrenaline()
    {
        foreach (var survivor in Core.GetGroup(CoreMatcher.ActiveSurvivor))
            survivor.ReplaceAdrenalineCurrent(MoreThanEnoughAdrenaline);
    }

    public void ToggleGodMode()
    {
        Singletons.ClientCheats?.ToggleGodMode([$"{isGodModeWanted}"]);
        isGodModeWanted = !isGodModeWanted;
    }

    public void KillAllUnits() => Singletons.ClientCheats?.KillAllUnits([""]);

    public void EndNightTestingMode()
    {
        Singletons.DebugSystemsProvider.TearDown();
        Destroy(SceneObject);
    }
}
