using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        BoundsFeature
        AddZeroForceToDynamicRigidBodyOnDynamicRigidBodyCreatedSystem
        AvoidCollidersPerTickSystem
        UseForcePerTickSystem
        ApplyDragToVelocitySystem
        ApplyVelocityPerTickSystem
        """
)]
public sealed partial class PhysicsFeature : Feature;

[Children(
    """
        RemoveBoundsOnRemoveRigidBodySystem
        UpdateBoundsTickSystem
        """
)]
public sealed partial class BoundsFeature : Feature;
