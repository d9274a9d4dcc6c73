namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        BuyGoldPackageFeature
        """
)]
public sealed partial class MessagesFeature : Feature;
