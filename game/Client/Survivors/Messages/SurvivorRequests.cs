/*
 * Holds the arguments of the survivor messages: levelling up, buying resources for it, replacing,
 * recovering and confirming starvation. Starvation names its survivor by SurvivorId, whereas the
 * level-up, purchase and recovery messages use the template id. The ReloadsOnFailure option is set
 * on all but the purchase of resources.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class BuyResourcesForSurvivorLevelUpMessageArgs
{
    public TemplateId survivorTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class ConfirmStarvationMessageArgs
{
    public SurvivorId survivorId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class LevelUpSurvivorMessageArgs
{
    public TemplateId survivorTemplateId;
    public bool isRushLevelUpSurvivor;
    public bool buyResources;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class ReplaceSurvivorMessageArgs
{
    public Dictionary<int, ReplaceSurvivorConfig> survivor;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class RecoverSurvivorMessageArgs
{
    public GameTime recoverGameTime;
    public TemplateId survivorTemplateId;
}
