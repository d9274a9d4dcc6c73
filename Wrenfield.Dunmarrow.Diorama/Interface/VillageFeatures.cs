namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class DayUIFeature : Feature;

public sealed partial class StartEndRealtimeFeature : Feature;

public sealed partial class StartDayUIFeature : Feature;

public sealed partial class StrangerVillageUIFeature : Feature;

public sealed partial class VisitVillageFeature : Feature;

public sealed partial class MapFeature : Feature;

public sealed partial class VisitStrangerFeature : Feature;

public sealed partial class FogOfWarFeature : Feature;

public sealed partial class DayMapFeature : Feature;

public sealed partial class TimebarUIFeature : Feature;

public sealed partial class VillageRepairUIFeature : Feature;

public sealed partial class VillageUIFeatures : Feature;

public sealed partial class DisplayVillageReactionsFeature : Feature;
