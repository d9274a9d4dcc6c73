/*
 * Switches between the page of weapons and that of the survivors. Both buttons only create
 * actions, and isOpenViews follows the window state through the listener, so it stays right when
 * another screen opens or closes the details.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The page of weapons beside that of the survivors. It follows the weapon details, which other screens can open too.
/// </summary>
public sealed class WeaponDetailsPageUI : UIListenerBaseBehaviour, IWeaponDetailsWindowContextStateListener
{
    public BoolViews isOpenViews = new();

    public void ShowWeapons()
    {
        // The selected survivor decides which type is shown first; without one it is the pistol.
        var survivor = Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta);
        var type = survivor is null
            ? WeaponType.Pistol
            : Singletons
                .BalanceValuesProvider.GetSurvivor(survivor.SurvivorTemplate.TemplateId)
                .meta.equippableWeaponType;
        NewAction().AddOpenWeaponDetailsForWeaponTypeAction(type);
    }

    public void ShowSurvivors()
    {
        // Going back is requested before closing, each by a NewAction call of its own.
        NewAction().IsWeaponDetailsBackToSurvivorDetailsAction = true;
        NewAction().IsCloseWeaponDetailsAction = true;
    }

    public void IsWeaponDetailsWindowChanged(bool newValue) => isOpenViews.Value = newValue;

    protected override void BeforeInitialize() => isOpenViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddWeaponDetailsWindowContextStateListener(this);
}
