/*
 * Follows the bonus details of one entity and shows them: the raw modificator goes through the
 * bonuses service, which turns it into a number for display according to the bonus type, and the
 * removal of the details clears the views again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanProjectBonusView : MetaEntityStateView, IBonusDetailsStateListener
{
    public EnumViews BonusModifier = new();
    public FloatViews BonusValue = new();

    public void BonusDetailsChanged(
        ModifierType newBonusModificationType,
        float newBonusModificator,
        AllBonusTypes newBonusType
    )
    {
        BonusValue.Value = Singletons.BonusesService.GetBonusValueForView(newBonusType, newBonusModificator);
        BonusModifier.Value = newBonusType;
    }

    public void BonusDetailsRemoved() => CleanUp();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddBonusDetailsStateListener(identifier, this);

    protected override void CleanUp() => Views.ClearAllOf(this);
}
