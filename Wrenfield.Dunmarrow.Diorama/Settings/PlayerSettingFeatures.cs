namespace Wrenfield.Dunmarrow.Diorama.Settings;

[Children(
    """
        IndicatorFeature
        GenericIndicatorFeature
        PlayerSettingContext.DependencyFeature
        PlayerSettingContext.DestroyFeature
        """
)]
public sealed partial class PlayerSettingFeatures : Feature;

[Children(
    """
        SurvivorIndicatorFeature
        QuestIndicatorFeature
        """
)]
public sealed partial class IndicatorFeature : Feature;

public sealed partial class SurvivorIndicatorFeature : Feature;

public sealed partial class QuestIndicatorFeature : Feature;

public sealed partial class GenericIndicatorFeature : Feature;
