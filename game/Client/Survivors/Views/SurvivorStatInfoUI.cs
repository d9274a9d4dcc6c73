/*
 * Shows one survivor's stats, total power and ammunition per night. SetUpForSurvivor takes a
 * listener handle and shares it with the nested stats object, which fills the seven stat views
 * exposed here. Ammunition is followed in two steps: first the gear that the survivor has
 * equipped, then the ammunition value on that gear.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Follows a survivor's stats, power and need of ammunition.</summary>
public sealed class SurvivorStatInfoUI
    : DioramaBehaviour,
        IEquippedByTargetListener,
        IAmmoPerNightStateListener,
        ITotalPowerRatingStateListener
{
    public IntViews AmmoStatViews = new();
    public IntViews TotalPowerRatingViews = new();
    public SurvivorStatsViewClass stats = new();

    IListenerHandle? listener;

    public IntViews WeaponsStatViews => stats.weapons;
    public IntViews EyesightStatViews => stats.eyesight;
    public IntViews CraftingStatViews => stats.crafting;
    public IntViews IntelligenceStatViews => stats.intelligence;
    public IntViews SpeedStatViews => stats.speed;
    public IntViews MoralStatViews => stats.morale;
    public IntViews FoodStatViews => stats.food;

    [SceneIgnore]
    public void SetUpForSurvivor(MetaEntityId survivor)
    {
        Views.Clear(AmmoStatViews, TotalPowerRatingViews);
        var handle = ListenerHandles.Take(ref listener);
        stats.SetupListener(survivor, handle);
        handle.AddEquippedByTargetListener(survivor, this);
        handle.AddTotalPowerRatingStateListener(survivor, this);
    }

    public void CleanUp() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// The id is that of the equipped entity, not of the survivor. Replacing the listener keeps a
    /// single ammunition source, so the gear added last is the one shown.
    /// </summary>
    public void EquippedByAdded(MetaEntityId entityId, MetaEquippedByComponent component) =>
        listener?.ReplaceAmmoPerNightStateListener(entityId, this);

    public void EquippedByRemoved(MetaEntityId entityId, MetaEquippedByComponent component) =>
        listener?.TryRemoveAmmoPerNightStateListener();

    public void AmmoPerNightChanged(int newValue) => AmmoStatViews.Value = newValue;

    public void AmmoPerNightRemoved() { }

    /// <summary>
    /// The cast drops the fraction and does not round, so 12.9 shows as 12.
    /// </summary>
    public void TotalPowerRatingChanged(float newValue) => TotalPowerRatingViews.Value = (int)newValue;

    public void TotalPowerRatingRemoved() => TotalPowerRatingViews.Clear();

    /// <summary>
    /// Returns the handle, so that no callbacks are left pointing at a destroyed view.
    /// </summary>
    protected override void OnDestroy() => CleanUp();
}
