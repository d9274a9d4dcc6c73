namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a village's place beside it. Each new ranking makes new entries, and the view follows them.</summary>
public sealed class VillageToMapLeaderboardEntryView : VillageStateView, IMapLeaderboardEntryTargetListener
{
    public MapLeaderboardEntryView? MapStateViews;

    public void MapLeaderboardEntryAdded(UIEntityId entityId, MapLeaderboardEntryComponent component) =>
        MapStateViews?.RawValue = entityId;

    public void MapLeaderboardEntryRemoved(UIEntityId entityId, MapLeaderboardEntryComponent component) =>
        MapStateViews?.RawValue = UIEntityId.Empty;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.Add<IMapLeaderboardEntryTargetListener>(identifier, this);

    protected override void CleanUp() => MapStateViews.TryClear();
}
