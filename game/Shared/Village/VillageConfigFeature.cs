using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

public sealed partial class VillageConfigFeature : Feature;
