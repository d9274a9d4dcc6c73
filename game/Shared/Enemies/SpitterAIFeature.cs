namespace Wrenfield.Dunmarrow.DMShared.Core;

public sealed partial class SpitterAIFeature : Feature;
