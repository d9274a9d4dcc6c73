using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the player has the challenge's gold pass, and the good of the store that is one.</summary>
public sealed class LimitedChallengeGoldPassView
    : UIListenerBaseBehaviour,
        IActiveLimitedChallengeAnyStateListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public IAPGoodShopDataView? GoldPassIAPView;
    public BoolViews HasPlayerBoughtGoldPassViews = new();

    /// <summary>Whether a store sells the gold pass and the player hasn't bought it yet.</summary>
    public BoolViews isOnSaleViews = new();

    /// <summary>Whether the gold pass is on sale or bought, so that its rewards are worth showing.</summary>
    public BoolViews isWithinReachViews = new();

    public void ActiveLimitedChallengeChanged(
        MetaEntityId entityId,
        int newStartTimeUtcMinutes,
        int newEndTimeUtcMinutes,
        int newRewardIndex,
        TemplateId newLimitedChallengeTemplateId
    ) { }

    public void ActiveLimitedChallengeRemoved(MetaEntityId entityId) { }

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        HasPlayerBoughtGoldPassViews.Value = newHasGoldpassBought;
        var good = BuyLimitedChallengeGoldpassUI.FindGood();
        GoldPassIAPView?.RawValue = good?.id ?? default;
        isOnSaleViews.Value = good is not null && !newHasGoldpassBought;
        isWithinReachViews.Value = good is not null || newHasGoldpassBought;
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) =>
        Views.Clear(HasPlayerBoughtGoldPassViews, isOnSaleViews, isWithinReachViews);

    public override void CleanUp()
    {
        Alive(GoldPassIAPView)?.Clear();
        Views.Clear(HasPlayerBoughtGoldPassViews, isOnSaleViews, isWithinReachViews);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActiveLimitedChallengeAnyStateListener(this);
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
    }
}

public sealed class BuyLimitedChallengeGoldpassUI : DioramaBehaviour
{
    /// <summary>Finds the good of the store that is a gold pass; null where no store sells one.</summary>
    public static IAPEntity? FindGood() =>
        DioramaContexts
            .SharedInstance.IAP.GetGroup(IAPMatcher.AllOf(IAPMatcher.IAPGoodActive, IAPMatcher.IAPGoodGoldpass))
            .FirstOrDefault();

    public void BuyGoldPass()
    {
        if (FindGood() is { } good)
            NewAction().AddStartBuyIAPGoodAction(good.IAPGoodProductId.Value);
    }
}
