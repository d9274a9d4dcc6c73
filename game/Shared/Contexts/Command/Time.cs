/*
 * Carries requests about the game's clock: freezing, setting and skipping time, and buying or
 * recharging skip energy. Types without fields are pure signals, whose presence is the whole
 * message.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command, GenerateGroupEventListener] public sealed class BuyTimeSkipEnergyCommandComponent : IComponent;
[Command] public sealed class DayClockCommandComponent : IComponent { public bool Stands; public int UtcSeconds; }
[Command] public sealed class FreezeGameTimeCommandComponent : IComponent;
[Command, GenerateGroupEventListener] public sealed class RechargeTimeSkipEnergyByAdCommandComponent : IComponent;
[Command] public sealed class SetGameTimeCommandComponent : IComponent { public GameTime GameTime; }
[Command, GenerateGroupEventListener] public sealed class SkipTimeByAdCommandComponent : IComponent { public GameTime GameTime; }
/// <summary>
/// Has both times, while the ad skip has just GameTime and the plain skip just TargetGameTime, so
/// code shared between them cannot assume either field.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class SkipTimeByEnergyCommandComponent : IComponent { public GameTime GameTime; public GameTime TargetGameTime; }
[Command, GenerateGroupEventListener] public sealed class SkipTimeCommandComponent : IComponent { public GameTime TargetGameTime; }
[Command] public sealed class UnfreezeGameTimeCommandComponent : IComponent;
