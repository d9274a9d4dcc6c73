using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

// One marker for each context; a component belongs to the contexts whose markers it carries.

public sealed partial class CoreAttribute() : ContextAttribute("Core");
[DependsOn("Core")] public sealed partial class MetaAttribute() : ContextAttribute("Meta");
public sealed partial class CommandAttribute() : ContextAttribute("Command");
[DependsOn("Core", "Meta")] public sealed partial class StatAttribute() : ContextAttribute("Stat");
public sealed partial class StatisticsAttribute() : ContextAttribute("Statistics");
public sealed partial class UpdateAttribute() : ContextAttribute("Update");
