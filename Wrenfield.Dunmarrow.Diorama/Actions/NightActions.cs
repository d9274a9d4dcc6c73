namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class StartNightFeature : Feature;

public sealed partial class NightPreparationFeature : Feature;

public sealed partial class AutoDefendFeature : Feature;

public sealed partial class LootDropFeature : Feature;

public sealed partial class NightMenuActionFeature : Feature;

public sealed partial class RaidActionFeature : Feature;

public sealed partial class RetryNightAdWatchActionFeature : Feature;
