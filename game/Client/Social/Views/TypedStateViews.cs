/*
 * Declares, for each kind of Meta entity, an empty base view and a collection that accepts just
 * views derived from it. The collections all carry a plain MetaEntityId, so the view class alone
 * keeps, say, a village view out of MapStateViews.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// A base for each kind of Meta entity, so that a fan-out admits only views of what it hands out.

public abstract class LeagueStateView : MetaEntityStateView;

/// <summary>
/// The compiler checks the views but not the value: a MetaEntityId of another kind of entity can be
/// assigned just as well, so the code that sets it must pick the right one.
/// </summary>
public sealed class LeagueStateViews : ValueTypeViews<LeagueStateView, MetaEntityId>;

public abstract class MapStateView : MetaEntityStateView;

public sealed class MapStateViews : ValueTypeViews<MapStateView, MetaEntityId>;

public abstract class MapCountdownStateView : MetaEntityStateView;

public sealed class MapCountdownStateViews : ValueTypeViews<MapCountdownStateView, MetaEntityId>;

public abstract class MapLeaderboardStateView : MetaEntityStateView;

public sealed class MapLeaderboardStateViews : ValueTypeViews<MapLeaderboardStateView, MetaEntityId>;

public abstract class PastMapOfPlayerStateView : MetaEntityStateView;

public sealed class PastMapOfPlayerStateViews : ValueTypeViews<PastMapOfPlayerStateView, MetaEntityId>;

public abstract class PlayerStateView : MetaEntityStateView;

public sealed class PlayerStateViews : ValueTypeViews<PlayerStateView, MetaEntityId>;

public abstract class VillageStateView : MetaEntityStateView;

public sealed class VillageStateViews : ValueTypeViews<VillageStateView, MetaEntityId>;
