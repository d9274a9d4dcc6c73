namespace Wrenfield.Dunmarrow.DMShared;

public interface IPromotionService
{
    void LoadActivePromotions(CoreContext coreContext, PlayerPromotionConfig playerPromotions);

    CoreEntity CreateActivePromotion(
        CoreContext coreContext,
        TemplateId promotionTemplateId,
        ActivePromotionConfig config
    );
}

public sealed class PromotionService : IPromotionService
{
    public void LoadActivePromotions(CoreContext coreContext, PlayerPromotionConfig playerPromotions)
    {
        foreach (var config in playerPromotions.promotions.Values)
            CreateActivePromotion(coreContext, config.templateId, config);
    }

    /// <summary>A promotion that starts again takes the place of its earlier run.</summary>
    public CoreEntity CreateActivePromotion(
        CoreContext coreContext,
        TemplateId promotionTemplateId,
        ActivePromotionConfig config
    )
    {
        if (coreContext.TryGetEntityWithActivePromotion(promotionTemplateId) is { } earlier)
        {
            earlier.RemoveActivePromotion();
            earlier.RemovePromotionIndex();
            earlier.IsDestroy = true;
        }

        var index = CloseGaps(coreContext);
        var promotion = coreContext.CreateEntity();
        promotion.AddActivePromotion(promotionTemplateId, config);
        promotion.AddPromotionIndex(index);
        return promotion;
    }

    /// <summary>
    /// Numbers the promotions anew from 0 and returns their count. It keeps their order, so no new number is still in
    /// use by another.
    /// </summary>
    internal static int CloseGaps(CoreContext core)
    {
        var next = 0;
        foreach (
            var promotion in core.GetEntities(CoreMatcher.PromotionIndex).OrderBy(entity => entity.PromotionIndex.Value)
        )
            promotion.ReplacePromotionIndex(next++);
        return next;
    }
}
