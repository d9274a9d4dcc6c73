namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class VillageReactionsActionsFeature : Feature;

public sealed partial class LikeVillageFeature : Feature;
