/*
 * Carries the chosen combat speed between the player settings, the UI context and a time modifier
 * in the input context. Nightfall reads the stored speed and type into the UI component. Setting
 * that component writes both back to the settings and, during a night or combat, to the modifier
 * entity, whose id is kept on the UI entity so that later changes reuse it. When night or combat
 * ends and no night is left, the modifier is marked for destruction and its id removed.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The speed that the player chose for fights is kept from night to night.</summary>
[Children(
    typeof(UpdateCombatSpeedModifierPlayerSettingsSystem),
    typeof(SetSimulationTimeScaleModifierSystem),
    typeof(ChangeSimulationTimeScaleModifierSystem),
    typeof(RemoveSimulationTimeScaleModifierSystem)
)]
public sealed partial class SimulationTimeModifierUIFeature : Feature;

public sealed class UpdateCombatSpeedModifierPlayerSettingsSystem(UIContext ui, IPlayerSettingsService settings)
    : UIAddedSystem(ui, UIMatcher.CombatSimulationSpeedModifier)
{
    /// <summary>
    /// The system that writes the settings and the one that reads them at nightfall share these
    /// keys; with another text, the choice already stored would no longer be found.
    /// </summary>
    public const string SpeedKey = "TimeScaleModifier";
    public const string TypeKey = "TimeScaleModifierType";

    protected override void ExecuteOnEach(UIEntity speed)
    {
        settings.Change(TypeKey, speed.CombatSimulationSpeedModifier.ModifierType.ToString());
        settings.Change(SpeedKey, speed.CombatSimulationSpeedModifier.SimulationSpeedValue);
    }
}

public sealed class SetSimulationTimeScaleModifierSystem(
    CoreContext core,
    UIContext ui,
    IPlayerSettingsService settings
) : AddedSystem(core, CoreMatcher.Night)
{
    /// <summary>
    /// A missing speed becomes 1, and a stored type that doesn't parse as a ModifierType becomes
    /// Multiply.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity night) =>
        ui.ReplaceCombatSimulationSpeedModifier(
            settings.Get(UpdateCombatSpeedModifierPlayerSettingsSystem.SpeedKey, 1f),
            Enum.TryParse<ModifierType>(
                settings.Get(UpdateCombatSpeedModifierPlayerSettingsSystem.TypeKey, ""),
                out var type
            )
                ? type
                : ModifierType.Multiply
        );
}

public sealed class ChangeSimulationTimeScaleModifierSystem(UIContext ui, InputContext input, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.CombatSimulationSpeedModifier)
{
    protected override void ExecuteOnEach(UIEntity speed)
    {
        // A click that arrives after the night would speed up the day.
        if (!core.HasNight && !core.IsCombat)
            return;

        // The stored id can outlast its entity, so the lookup may give null. Then, as on the first
        // change, a new entity is made and its id stored.
        var modifier = speed.HasCombatSimulationSpeedModifierEntityId
            ? input.TryGetEntityWithId(speed.CombatSimulationSpeedModifierEntityId.Value)
            : null;
        modifier ??= input.CreateEntity();
        speed.ReplaceCombatSimulationSpeedModifierEntityId(modifier.id);
        modifier.ReplaceSimulationTimeModifier(
            speed.CombatSimulationSpeedModifier.ModifierType,
            speed.CombatSimulationSpeedModifier.SimulationSpeedValue
        );
    }
}

public sealed class RemoveSimulationTimeScaleModifierSystem(CoreContext core, UIContext ui, InputContext input)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Night.Removed(), CoreMatcher.Combat.Removed()))
{
    protected override void ExecuteOnce()
    {
        // Combat can end while the night goes on, and then the modifier must stay. Without a
        // stored id there is nothing to take away.
        if (
            core.HasNight
            || ui.CombatSimulationSpeedModifierEntity is not { HasCombatSimulationSpeedModifierEntityId: true } speed
        )
            return;
        input.TryGetEntityWithId(speed.CombatSimulationSpeedModifierEntityId.Value)?.IsDestroy = true;
        // The id goes too, so that the next change of speed makes a new modifier and doesn't look
        // for the one marked for destruction.
        speed.RemoveCombatSimulationSpeedModifierEntityId();
    }
}
