namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tester's switches while a testing mode runs.</summary>
public sealed class HudNightTestMode : DioramaBehaviour
{
    const float MoreThanEnoughAdrenaline = 10000;

    bool showsSurvivors;
    bool ignoresMoveDelay;
    bool ignoresConsumableDelay;
    bool firesSkills;
    bool isGodModeOn = true;

    static UIContext UI => DioramaContexts.SharedInstance.UI;
    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    public void ToggleBar()
    {
        showsSurvivors = !showsSurvivors;
        UI.GetEntityWithUIGroup(UIType.SurvivorPanelBar).ReplaceToggleUI(showsSurvivors);
        UI.GetEntityWithUIGroup(UIType.UnitPanelBar).ReplaceToggleUI(!showsSurvivors);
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
        Singletons.ClientCheats?.ToggleGodMode([$"{isGodModeOn}"]);
        isGodModeOn = !isGodModeOn;
    }

    public void KillAllUnits() => Singletons.ClientCheats?.KillAllUnits([""]);

    public void EndNightTestingMode()
    {
        Singletons.DebugSystemsProvider.TearDown();
        Destroy(SceneObject);
    }
}
