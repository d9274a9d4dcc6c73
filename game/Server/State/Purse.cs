namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Paying and earning.</summary>
static class Purse
{
    extension(PlayerScope scope)
    {
        public Income Owned => WalletRules.Owned(scope.Player, scope.Village);

        public ResourceConfig Storage => VillageRules.GetStorage(scope.Village, scope.Balance);

        public Income FreeStorage => new(CurrencyConfig.MaxValue, scope.Storage - scope.Village.resource);

        public ResourceForGoldCostsBalanceValues[] GoldPrices =>
            scope.Balance.GetMisc().buyResources.resourceForGoldCosts;

        public void Pay(Costs price, Refusal refusal = Refusal.CanNotAfford)
        {
            if (!WalletRules.TryPay(scope.Player, scope.Village, price))
                throw refusal.Because($"Missing: {WalletRules.Missing(scope.Owned, price)}");
        }

        /// <summary>Takes as much of the price as the player has.</summary>
        public void Deduct(Costs costs) => scope.Pay(costs - WalletRules.Missing(scope.Owned, costs));

        public void Earn(Income income)
        {
            WalletRules.Credit(scope.Player, scope.Village, income);
            scope.DropSurplus();
        }

        /// <summary>Drops what the stores can't hold.</summary>
        public void DropSurplus() => scope.Village.resource = ResourceConfig.Min(scope.Village.resource, scope.Storage);

        /// <summary>The player as the rules of the sale know him.</summary>
        public RewardBuyer Buyer =>
            new(
                scope.Balance,
                scope.Meets,
                survivor => scope.Player.survivor.survivors.GetValueOrDefault(survivor) is { unlocked: true },
                scope.Day.number
            );

        public void EarnExperience(float gain)
        {
            var oldLevel = scope.Player.level.level;
            ExperienceRules.GrantToPlayer(scope.Player, gain, scope.Balance);
            scope.TellWhatIsOnSale(oldLevel);
        }

        /// <summary>Rolls and grants a reward. What a film would add is kept back until it is claimed.</summary>
        public List<RewardData> Grant(TemplateId rewardId) =>
            scope.Grant(new LootTableOrBag { type = LootTableOrBagType.Reward, templateId = rewardId });

        /// <param name="index">Which choice of an index reward.</param>
        public List<RewardData> Grant(LootTableOrBag source, int index = 0)
        {
            var recipient = new RewardRecipient(
                scope.Player,
                scope.MainBuildingLevel,
                scope.Day.number,
                scope.Meets,
                index
            );
            var rewards = RewardRules.Roll(source, recipient, scope.Balance, scope.Random);
            if (!scope.Server.Settings.HasAdvertisements)
                rewards.RemoveAll(reward => reward.isAdReward);
            if (rewards.Exists(reward => reward.isAdReward))
                scope.Private.filmBonus =
                [
                    .. rewards.Where(reward => reward.isAdReward).SelectMany(reward => reward.rewardBags),
                ];
            foreach (var reward in rewards.Where(reward => !reward.isAdReward))
                RewardRules.Apply(reward, scope.Player, scope.Village, scope.Balance, scope.UtcSeconds);
            scope.DropSurplus();
            return rewards;
        }
    }

    extension(CallContext call)
    {
        /// <summary>
        /// Takes the price. If the request asks for it, gold takes the place of the resources that are missing.
        /// </summary>
        public void PayOrBuyMissing(Costs price)
        {
            if (call.Request.Flag("buyResources"))
                call.BuyMissing(price);
            call.Pay(price);
        }

        /// <summary>
        /// Buys the resources that are missing for a price. The stores may overflow with them, because the price is paid
        /// next.
        /// </summary>
        public void BuyMissing(Costs price)
        {
            var missing = WalletRules.Missing(call.Owned, price).resource;
            var gold = WalletRules.GoldForResources(missing, call.GoldPrices);
            call.Pay(new(gold));
            WalletRules.Credit(call.Player, call.Village, new(missing));
            call.Reply.Add(new BuyResourcesForBuildingResponse { currencyCosts = gold, income = new(missing) });
        }
    }
}
