/*
 * Shows the power ratings of an account survivor as whole numbers. Binding comes from
 * SurvivorViewClass; each reported rating is converted, and the survivor's own rating also yields
 * the gain of the next level.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorPowerRatingViewClass
    : SurvivorViewClass,
        IMetaPowerRatingStateListener,
        ITotalPowerRatingStateListener
{
    public IntViews powerRating = new();

    /// <summary>What the next level adds.</summary>
    public IntViews levelUpPowerRating = new();
    public IntViews totalPowerRating = new();

    public override void Clear() => Views.Clear(powerRating, levelUpPowerRating, totalPowerRating);

    public void MetaPowerRatingChanged(float newValue)
    {
        powerRating.Value = Maths.ToInt(newValue);
        var survivor = Meta.GetEntityWithId(EntityId);
        // There is no next level to rate, so levelUpPowerRating is left as it stands.
        if (survivor.IsMaxLevel)
            return;

        // The rating at the next level minus the converted current one: with 120 now and 135 at
        // Level + 1, it shows 15. powerRating must therefore be set first.
        levelUpPowerRating.Value =
            Singletons.PowerRatingService.GetSurvivorPowerRating(
                Singletons.BalanceValuesProvider,
                survivor.SurvivorTemplate.TemplateId,
                survivor.Level.Value + 1
            ) - powerRating.Value;
    }

    public void MetaPowerRatingRemoved() { }

    public void TotalPowerRatingChanged(float newValue) => totalPowerRating.Value = Maths.ToInt(newValue);

    public void TotalPowerRatingRemoved() { }

    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        listener.AddMetaPowerRatingStateListener(survivor, this);
        listener.AddTotalPowerRatingStateListener(survivor, this);
    }
}
