/*
 * Declares the arguments of three shop messages. The attributes set how each is sent, and the two
 * purchases carry just a template id.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AdFreeModeUnlockedMessageArgs;

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class PurchaseVillageShieldMessageArgs
{
    public TemplateId villageShieldTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class PurchaseVillageWorkerMessageArgs
{
    public TemplateId villageWorkerShopItemTemplateId;
}
