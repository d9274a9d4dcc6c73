using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The scaffold around each building that is being upgraded. It lies in the world, not on a canvas.</summary>
public sealed class UpgradesUI() : PanelGroup<ResourceView>(CoreMatcher.Upgrade), IUpgradeEventListener
{
    // The site's own picture has a floor, which would hide the building.
    public static string? ScaffoldAt(string? site) => site?.Replace("/construction/", "/scaffold/");

    public void UpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override bool Filter(CoreEntityId entity) =>
        GetEntity(entity) is { HasUpgrade: true, Upgrade.UpgradeResource.Length: > 0 };

    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        AssetPath.FromPath(ScaffoldAt(GetEntity(entity)!.Upgrade.UpgradeResource)!);

    protected override void InitializeListener(IListenerHandle listener) => listener.AddUpgradeEventListener(this);
}
