using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lists what a purchase surely brings, and how much of it.</summary>
public sealed class PromisedGoodsUI : DioramaBehaviour
{
    /// <summary>Shows one thing and how much of it.</summary>
    public Template item = null!;
    public Transform parent = null!;

    readonly PooledValueItems<RewardBag> goods = new();

    [SceneIgnore]
    public void Show(TemplateId rewardId) =>
        List(
            Meta.Balance.TryGetDocument<RewardBalanceData>(rewardId) is { } reward
                ? Singletons.RewardService.Buyer.GetPromised(reward, index: null)
                : []
        );

    protected override void OnDisable() => List([]);

    void List(RewardBag[] bags) => goods.Show(bags, PooledTemplates.PathOf(item), parent);
}
