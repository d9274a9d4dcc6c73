using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        DivaContinuesWalkingSystem
        """
)]
public sealed partial class DivaAIFeature : Feature;
