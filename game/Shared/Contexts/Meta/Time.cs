/*
 * Holds the time state of the Meta context on two separate clocks: GameTime values and real time
 * in UTC seconds. Start and end are stored as points in time, with the remaining time and the
 * started and ended flags in components of their own.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener] public sealed class RemainingSecondsComponent : IComponent { public int Value; }
[Meta] public sealed class StartEndGameTimeComponent : IComponent { public GameTime StartGameTime; public GameTime EndGameTime; }
/// <summary>
/// ComponentName sets the name to Ended, without the Meta prefix of the class.
/// </summary>
[Meta, ComponentName("Ended"), GenerateStateListener] public sealed class MetaEndedComponent : IComponent;
[Meta, ComponentName("RemainingTimeUntilEnd"), GenerateStateListener]
public sealed class MetaRemainingTimeUntilEndComponent : IComponent { public long UtcSeconds; }
[Meta, ComponentName("RemainingTimeUntilStart"), GenerateStateListener]
public sealed class MetaRemainingTimeUntilStartComponent : IComponent { public long UtcSeconds; }
[Meta, ComponentName("Started"), GenerateStateListener] public sealed class MetaStartedComponent : IComponent;
[Meta, ComponentName("StartEndRealTime"), GenerateStateListener]
public sealed class MetaStartEndRealTimeComponent : IComponent { public long StartUtcSeconds; public long EndUtcSeconds; }
/// <summary>
/// As a context component it belongs to the context as a whole and not to one entity.
/// </summary>
[Meta, ContextComponent, GenerateStateListener] public sealed class TimeSkipBehaviourComponent : IComponent { public TimeSkipBehaviours Value; }
[Meta, ContextComponent, GenerateStateListener] public sealed class UnlimitedTimeSkipsComponent : IComponent;
[Meta, ContextComponent] public sealed class UTCSecondsComponent : IComponent { public long Value; }
