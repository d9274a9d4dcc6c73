namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RemoveCombatPoolsReadySystem), typeof(PrepareCombatPoolsSystem))]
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
        if (Singletons.AssetContext is null)
        {
            ui.IsCombatPoolsReady = true;
            return;
        }

        var preparing = preLoader.PreparePoolsForCombat(Core, meta);
        preparing.Retain(this);
        preparing.AddCallback(() =>
        {
            ui.IsCombatPoolsReady = Core.IsCombat;
            preparing.Release(this);
        });
    }
}
