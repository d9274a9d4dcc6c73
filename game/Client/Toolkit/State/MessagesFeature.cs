namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(BuyGoldPackageFeature))]
public sealed partial class MessagesFeature : Feature;
