using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Stat;

[Children(
    """
        StatContext.DestroyFeature
        StatContext.CoreDependencyFeature
        StatContext.MetaDependencyFeature
        StatContext.DependencyFeature
        StatFeatures
        StatFrameworkFeature
        """
)]
public sealed partial class StatContextFeatures : Feature;
