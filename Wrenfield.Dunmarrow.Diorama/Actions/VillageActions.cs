namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class VisitVillageFeature : Feature;

public sealed partial class SubVillageActionFeature : Feature;

public sealed partial class VillageReactionsActionsFeature : Feature;

public sealed partial class LikeVillageFeature : Feature;
