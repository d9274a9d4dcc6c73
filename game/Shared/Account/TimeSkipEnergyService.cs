/*
 * Tops up the player's time skip charges. WalletRules computes the new amount from the energy
 * balance values, and the start of the running recharge is kept.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ITimeSkipEnergyService
{
    /// <summary>Adds charges for skipping time, up to the maximum.</summary>
    void CapTimeSkipEnergyCharges(CoreContext coreContext, MetaContext metaContext, int amount);
}

public sealed class TimeSkipEnergyService : ITimeSkipEnergyService
{
    public void CapTimeSkipEnergyCharges(CoreContext coreContext, MetaContext metaContext, int amount)
    {
        if (!coreContext.HasEnergyTimeSkip)
            return;

        var energy = coreContext.EnergyTimeSkip;
        var charges = WalletRules.AddTimeSkipCharges(
            energy.Amount,
            amount,
            metaContext.Balance.GetTime().energyBalanceValues
        );
        // When the cap leaves the amount unchanged, the component isn't replaced, which spares
        // systems that react to it.
        if (charges != energy.Amount)
            coreContext.ReplaceEnergyTimeSkip(charges, energy.RechargeStartTime);
    }
}
