namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RemoveCombatPoolsReadySystem), typeof(PrepareCombatPoolsSystem))]
public sealed partial class CombatPoolingFeature : Feature;

public sealed class RemoveCombatPoolsReadySystem(UIContext ui, CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    protected override void ExecuteOnce() => ui.IsCombatPoolsReady = false;
}

/// <summary>
/// Has everything made that the fight will show, so that nothing loads in the middle of it. A raid begins before the
/// village with its guards is there, and a search for another one brings other guards.
/// </summary>
public sealed class PrepareCombatPoolsSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IAssetPreLoaderService preLoader
) : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Added(), CoreMatcher.Village.Added()))
{
    protected override void ExecuteOnce()
    {
        if (!core.IsCombat || !core.HasVillage)
            return;

        if (Singletons.AssetContext is null)
        {
            ui.IsCombatPoolsReady = true;
            return;
        }

        var preparing = preLoader.PreparePoolsForCombat(core, meta);
        preparing.Retain(this);
        preparing.AddCallback(() =>
        {
            ui.IsCombatPoolsReady = core.IsCombat;
            preparing.Release(this);
        });
    }
}
