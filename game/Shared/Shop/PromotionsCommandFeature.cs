namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(AddActivePromotionOnStartPromotionCommandSystem),
    typeof(SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem)
)]
public sealed partial class PromotionsCommandFeature : Feature;

sealed class AddActivePromotionOnStartPromotionCommandSystem(
    CommandContext commands,
    CoreContext core,
    IPromotionService promotions
) : CommandSystem(commands, CommandMatcher.StartPromotionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var config = command.StartPromotionCommand.ActivePromotion;
        promotions.CreateActivePromotion(core, config.templateId, config).IsNewPromotion = true;
    }
}

sealed class SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.PromotionPurchasedResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithActivePromotion(
            command.PromotionPurchasedResponseCommand.value.templateId
        )?.IsPromotionPurchased = true;
}
