using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AddDynamicRigidBodyToQuadTreeSystem
        RemoveFromQuadTreeSystem
        """
)]
public sealed partial class QuadTreeFeature : Feature;

[Children(
    """
        CreateGameBoardInitializeSystem
        """
)]
public sealed partial class GameBoardFeature : Feature;
