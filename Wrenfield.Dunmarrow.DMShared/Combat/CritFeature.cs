using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        CritOnProjectileFeature
        CritOnProjectileHitFeature
        CritApplyDamageFeature
        CritCriticalHitFeature
        """
)]
public sealed partial class CritFeature : Feature;

[Children(
    """
        AddCritApplyDamageOnProjectileAddedSystem
        AddCritProjectileOnProjectileAddedSystem
        AddCritProjectileHitOnProjectileAddedSystem
        CalculateCriticalHitOnCritProjectileAddedToProjectileEntitySystem
        """
)]
public sealed partial class CritOnProjectileFeature : Feature;

[Children(
    """
        AddCritApplyDamageOnProjectileHitAddedSystem
        AddCritProjectileOnProjectileHitAddedSystem
        AddCritProjectileHitOnProjectileHitAddedSystem
        CalculateCriticalHitOnCritProjectileHitAddedToProjectileHitEntitySystem
        """
)]
public sealed partial class CritOnProjectileHitFeature : Feature;

[Children(
    """
        AddCritApplyDamageOnDamageAddedSystem
        AddCritProjectileOnDamageAddedSystem
        AddCritProjectileHitOnDamageAddedSystem
        CalculateCriticalHitOnCritDamageAddedToDamageEntitySystem
        """
)]
public sealed partial class CritApplyDamageFeature : Feature;

[Children(
    """
        AddCriticalHitToProjectileHitOnCriticalHitProjectileSystem
        AddCriticalHitToDamageOnCriticalHitProjectileHitSystem
        """
)]
public sealed partial class CritCriticalHitFeature : Feature;
