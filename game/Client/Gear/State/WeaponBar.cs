/*
 * Holds what the systems of the weapon bar share: two matchers and the methods that set its weapon
 * type and add items. The methods only change entities; the systems react to that.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class WeaponBar
{
    public const int LeastItems = 6;

    public static readonly IMatcher<MetaEntity> SelectedSurvivor = MetaMatcher.AllOf(
        MetaMatcher.Selected,
        MetaMatcher.SurvivorTemplate
    );

    /// <summary>
    /// Leaves out items marked for destruction, so they neither fill a place nor get a number.
    /// </summary>
    public static readonly IMatcher<UIEntity> Items = UIMatcher
        .AllOf(UIMatcher.SurvivorDetailsWeaponBarItem)
        .NoneOf(UIMatcher.Destroy);

    extension(UIEntity bar)
    {
        /// <summary>
        /// Shows the weapons that the survivor can use. They depend on his type of weapon and on whether he lives in
        /// the village, so nothing is replaced while both stay the same.
        /// </summary>
        public void ShowWeaponsFor(MetaEntity survivor, MetaContext meta, CoreContext core)
        {
            var type = meta.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType;
            var isActive = core.TryGetEntityWithActiveSurvivor(survivor.id) is not null;
            if (
                bar.HasSurvivorDetailsWeaponBarSelectedSurvivorWeaponType
                && bar.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType.WeaponType == type
                && bar.IsSurvivorDetailsWeaponBarSelectedSurvivorIsActive == isActive
            )
                return;

            // Replaced even if only the activity changed, because the rebuild reacts to this
            // component and not to the flag below.
            bar.ReplaceSurvivorDetailsWeaponBarSelectedSurvivorWeaponType(type);
            bar.IsSurvivorDetailsWeaponBarSelectedSurvivorIsActive = isActive;
        }

        public UIEntity AddWeaponBarItem(UIContext ui)
        {
            var item = ui.CreateEntity();
            item.IsSurvivorDetailsWeaponBarItem = true;
            // Lets the item end with the bar.
            item.AddDependency(bar.id);
            return item;
        }

        public void FillUpWeaponBar(UIContext ui)
        {
            // The number is worked out once, before items are added: 4 present items give 2 empty
            // ones, 9 give -3 and the loop does not run.
            for (var missing = LeastItems - ui.GetGroup(Items).count; missing > 0; missing--)
                bar.AddWeaponBarItem(ui).IsSurvivorDetailsWeaponBarEmptyItem = true;
        }
    }
}
