/*
 * Carries the player's fight settings and the fight's short-lived display state through a night.
 * When a night is added, the stored speed is put on the UI context; that change in turn saves it
 * and creates or updates a modifier entity in the input context, which is removed once the night
 * is gone. Beside that, the asset pools are prepared when combat begins, the auto-defend choice is
 * sent as a command, and the loot still lying about is counted.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The speed that the player chose for fights is kept from night to night.</summary>
[Children(
    """
        UpdateCombatSpeedModifierPlayerSettingsSystem
        SetSimulationTimeScaleModifierSystem
        ChangeSimulationTimeScaleModifierSystem
        RemoveSimulationTimeScaleModifierSystem
        """
)]
public sealed partial class SimulationTimeModifierUIFeature : Feature;

public sealed class UpdateCombatSpeedModifierPlayerSettingsSystem(UIContext ui, IPlayerSettingsService settings)
    : UIAddedSystem(ui, UIMatcher.CombatSimulationSpeedModifier)
{
    public const string SpeedKey = "TimeScaleModifier";
    public const string TypeKey = "TimeScaleModifierType";

    protected override void ExecuteOnEach(UIEntity speed)
    {
        // The type is stored by its name, so renaming a ModifierType member makes saved choices
        // unreadable and they fall back to Multiply.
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
    /// With nothing stored the speed is 1, and a type name that cannot be parsed becomes Multiply.
    /// Replacing the component also wakes the systems that follow it, and so the stored speed
    /// reaches the simulation without a click.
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

        // The id remembered on the speed entity leads back to the modifier made earlier. A second
        // change in the same night therefore updates that modifier instead of stacking another on
        // it; a new one is made only if no id is held or its entity is gone.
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
        // The end of combat alone is not enough: while the night is still there, the modifier
        // stays.
        if (
            core.HasNight
            || ui.CombatSimulationSpeedModifierEntity is not { HasCombatSimulationSpeedModifierEntityId: true } speed
        )
            return;
        input.TryGetEntityWithId(speed.CombatSimulationSpeedModifierEntityId.Value)?.IsDestroy = true;
        // The id goes together with the modifier, so the next night creates a new entity and does
        // not pick up one marked for destruction.
        speed.RemoveCombatSimulationSpeedModifierEntityId();
    }
}

[Children(
    """
        RemoveCombatPoolsReadySystem
        PrepareCombatPoolsSystem
        """
)]
public sealed partial class CombatPoolingFeature : Feature;

public sealed class RemoveCombatPoolsReadySystem(UIContext ui, CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    protected override void ExecuteOnce() => ui.IsCombatPoolsReady = false;
}

/// <summary>Has everything made that the fight will show, so that nothing loads in the middle of it.</summary>
public sealed class PrepareCombatPoolsSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IAssetPreLoaderService preLoader
) : AddedSystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat)
    {
        // Without an asset context the preloader is not called, and the flag is set at once so
        // that whoever waits for it can go on.
        if (Singletons.AssetContext is null)
        {
            ui.IsCombatPoolsReady = true;
            return;
        }

        var preparing = preLoader.PreparePoolsForCombat(Core, meta);
        // Retained before the callback is added, so that the hold exists even if the callback runs
        // at once; the callback gives it back.
        preparing.Retain(this);
        preparing.AddCallback(() =>
        {
            // Combat may have ended while the pools were loading, and then they must not be
            // reported as ready.
            ui.IsCombatPoolsReady = Core.IsCombat;
            preparing.Release(this);
        });
    }
}

[Children("CreateAutoDefendCommandSystem")]
public sealed partial class AutoDefendUIFeature : Feature;

public sealed class CreateAutoDefendCommandSystem(
    CoreContext core,
    CommandContext commands,
    IPlayerSettingsService settings
) : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night) =>
        commands.CreateEntity().AddAutoDefendCommand(settings.Get("AutoDefend", false));
}

[Children("UncollectedLootDropCountSystem")]
public sealed partial class LootDropFeature : Feature;

public sealed class UncollectedLootDropCountSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(Lying.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> lying = core.GetGroup(Lying);

    /// <summary>
    /// Shared by the collector and the group, so the count is renewed by just those changes that
    /// alter it. It has to be static because the base constructor's arguments use it.
    /// </summary>
    static IMatcher<CoreEntity> Lying =>
        CoreMatcher
            .AllOf(CoreMatcher.LootDrop, CoreMatcher.Dropped)
            .NoneOf(CoreMatcher.Collected, CoreMatcher.StartEndTime);

    protected override void ExecuteOnce() => ui.ReplaceUncollectedLootDropCount(lying.count);
}

[Children("FlagFloatingTextImmediatelyWithDestroySystem")]
public sealed partial class FloatingTextFeature : Feature;

public sealed class FlagFloatingTextImmediatelyWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.FloatingText);

[Children("FlagFloatingRaidResourceImmediatelyWithDestroySystem")]
public sealed partial class FloatingRaidResourceFeature : Feature;

public sealed class FlagFloatingRaidResourceImmediatelyWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.FloatingRaidResource);
