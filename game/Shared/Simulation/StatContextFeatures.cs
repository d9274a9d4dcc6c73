using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Stat;

[Children(
    typeof(StatContext.DestroyFeature),
    typeof(StatContext.CoreDependencyFeature),
    typeof(StatContext.MetaDependencyFeature),
    typeof(StatContext.DependencyFeature),
    // StatFeatures writes results back to Core and Meta, and only then are they recomputed. So a stat that changes in
    // tick N reaches the rules in tick N + 2. Keep this delay, for the fight is balanced with it.
    typeof(StatFeatures),
    typeof(StatFrameworkFeature)
)]
public sealed partial class StatContextFeatures : Feature;
