namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Paying and earning.</summary>
static class Purse
{
    extension(CallContext call)
    {
        public Income Owned => WalletRules.Owned(call.Player, call.Village);

        public ResourceConfig Storage => VillageRules.GetStorage(call.Village, call.Balance);

        public ResourceForGoldCostsBalanceValues[] GoldPrices =>
            call.Balance.GetMisc().buyResources.resourceForGoldCosts;

        public void Pay(Costs price, Refusal refusal = Refusal.CanNotAfford)
        {
            if (!WalletRules.TryPay(call.Player, call.Village, price))
                throw refusal.Because($"Missing: {WalletRules.Missing(call.Owned, price)}");
        }

        /// <summary>Takes as much of it as there is.</summary>
        public void Deduct(Costs costs) => call.Pay(costs - WalletRules.Missing(call.Owned, costs));

        public void Earn(Income income)
        {
            WalletRules.Credit(call.Player, call.Village, income);
            call.DropSurplus();
        }

        /// <summary>What the stores can't hold is lost.</summary>
        public void DropSurplus() => call.Village.resource = ResourceConfig.Min(call.Village.resource, call.Storage);

        public void EarnExperience(float gain) => ExperienceRules.GrantToPlayer(call.Player, gain, call.Balance);

        /// <summary>Rolls and grants a reward. What a film would add is left out, since no call claims it.</summary>
        public List<RewardData> Grant(TemplateId rewardId)
        {
            var recipient = new RewardRecipient(call.Player, call.MainBuildingLevel, call.Day.number, call.Meets);
            var rewards = RewardRules.Roll(rewardId, recipient, call.Balance, call.Random);
            rewards.RemoveAll(reward => reward.isAdReward);
            foreach (var reward in rewards)
                RewardRules.Apply(reward, call.Player, call.Village, call.Balance, call.UtcSeconds);
            call.DropSurplus();
            return rewards;
        }
    }
}
