using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AccuracyOnProjectileFeature
        AccuracyOnProjectileHitFeature
        AccuracyOnDamageFeature
        AccuracyMissFeature
        """
)]
public sealed partial class AccuracyFeature : Feature;

[Children(
    """
        AddAccuracyApplyDamageOnProjectileAddedSystem
        AddAccuracyProjectileOnProjectileAddedSystem
        AddAccuracyProjectileHitOnProjectileAddedSystem
        CalculateAccuracyOnAccuracyProjectileAddedToProjectileEntitySystem
        """
)]
public sealed partial class AccuracyOnProjectileFeature : Feature;

[Children(
    """
        AddAccuracyApplyDamageOnProjectileHitAddedSystem
        AddAccuracyProjectileOnProjectileHitAddedSystem
        AddAccuracyProjectileHitOnProjectileHitAddedSystem
        CalculateAccuracyOnAccuracyProjectileHitAddedToProjectileHitEntitySystem
        """
)]
public sealed partial class AccuracyOnProjectileHitFeature : Feature;

[Children(
    """
        AddAccuracyApplyDamageOnDamageAddedSystem
        AddAccuracyProjectileOnDamageAddedSystem
        AddAccuracyProjectileHitOnDamageAddedSystem
        CalculateAccuracyOnAccuracyDamageAddedToDamageEntitySystem
        """
)]
public sealed partial class AccuracyOnDamageFeature : Feature;

[Children(
    """
        AddMissToProjectileHitOnMissProjectileSystem
        AddMissToDamageOnMissProjectileHitSystem
        """
)]
public sealed partial class AccuracyMissFeature : Feature;
