using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        RemoveOldConnectingFencesSystem
        DestroyConnectingFenceSystem
        AddConnectingFenceSystem
        CreateConnectingFenceColliderSystem
        """
)]
public sealed partial class ConnectingFenceFeature : Feature;
