/*
 * Fills its views with one survivor's stats, weapon, level and rarity when UpdateViews is called
 * with a template id. It listens to nothing, so later changes show up only after another call. The
 * base class's ShowStats writes the stats and their differences to the base stats, and CleanUp
 * empties the views again.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A survivor as of one moment, compared with what that kind starts with.</summary>
public sealed class SurvivorInfoUI : SurvivorStatDifferences
{
    public BoolViews isActiveViews = new();
    public IntViews ammoStatViews = new();
    public StringViews weaponTypeViews = new();
    public IntViews rarityViews = new();
    public IntViews levelViews = new();
    public IntViews sppedStatDifferenceViews = new();
    public TriggerViews updateCompleteViews = new();

    protected override IntViews SpeedDifference => sppedStatDifferenceViews;

    [SceneIgnore]
    public void UpdateViews(TemplateId templateId)
    {
        // Reads the survivor from Meta and the starting values from the balance data. The default
        // weapon is fetched up front, as it stands in when no worn weapon with type and ammo is
        // found.
        var survivor = Meta.GetEntityWithSurvivorTemplate(templateId);
        var kind = Singletons.BalanceValuesProvider.GetSurvivor(templateId).meta;
        var usual = Singletons.BalanceValuesProvider.GetWeapon(new(kind.defaultWeaponTemplateId));
        isActiveViews.Value = Core.TryGetEntityWithActiveSurvivor(survivor.id) is not null;

        // One who is still locked has no stats of their own yet.
        ShowStats(survivor.HasSurvivorWeaponsStat ? survivor.GetStats() : kind.baseStats, kind.baseStats);
        (ammoStatViews.Value, weaponTypeViews.Value) = Meta.TryGetEntityWithEquippedBy(survivor.id)
            is { HasWeaponType: true, HasAmmoPerNight: true } weapon
            ? (weapon.AmmoPerNight.Value, weapon.WeaponType.Value.ToString())
            : (usual.ammoPerDay, usual.weaponTypeId.ToString());
        (levelViews.Value, rarityViews.Value) = (survivor.Level.Value, (int)kind.rarity);
        // Comes last so that whoever reacts to the trigger reads a complete set of values.
        updateCompleteViews.Trigger();
    }

    public void CleanUp()
    {
        ShowStats(new(), new());
        Views.Clear(ammoStatViews, weaponTypeViews, rarityViews, levelViews);
        updateCompleteViews.Clear();
    }
}
