/*
 * Mirrors seven stats of a survivor's meta entity into number views. Listen registers this object
 * once per stat on the handle it is given, and each Changed callback copies its number into the
 * matching view. The handle belongs to the caller, and nothing here returns it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorStatsViewClass
    : SurvivorViewClass,
        ISurvivorWeaponsStatStateListener,
        ISurvivorEyesightStatStateListener,
        ISurvivorCraftingStatStateListener,
        ISurvivorIntelligenceStatStateListener,
        ISurvivorSpeedStatStateListener,
        ISurvivorMoraleStatStateListener,
        ISurvivorFoodStatStateListener
{
    public IntViews weapons = new();
    public IntViews eyesight = new();
    public IntViews crafting = new();
    public IntViews intelligence = new();
    public IntViews speed = new();
    public IntViews morale = new();
    public IntViews food = new();

    /// <summary>
    /// The only place where the numbers are reset, so a new stat has to be added to this list as
    /// well as to Listen, or it would keep the number of the survivor shown before.
    /// </summary>
    public override void Clear() => Views.Clear(weapons, eyesight, crafting, intelligence, speed, morale, food);

    public void SurvivorWeaponsStatChanged(int newValue) => weapons.Value = newValue;

    /// <summary>
    /// The removal callbacks do nothing, so a stat that goes away leaves its last number on show
    /// until Clear.
    /// </summary>
    public void SurvivorWeaponsStatRemoved() { }

    public void SurvivorEyesightStatChanged(int newValue) => eyesight.Value = newValue;

    public void SurvivorEyesightStatRemoved() { }

    public void SurvivorCraftingStatChanged(int newValue) => crafting.Value = newValue;

    public void SurvivorCraftingStatRemoved() { }

    public void SurvivorIntelligenceStatChanged(int newValue) => intelligence.Value = newValue;

    public void SurvivorIntelligenceStatRemoved() { }

    public void SurvivorSpeedStatChanged(int newValue) => speed.Value = newValue;

    public void SurvivorSpeedStatRemoved() { }

    public void SurvivorMoraleStatChanged(int newValue) => morale.Value = newValue;

    public void SurvivorMoraleStatRemoved() { }

    public void SurvivorFoodStatChanged(int newValue) => food.Value = newValue;

    public void SurvivorFoodStatRemoved() { }

    /// <summary>
    /// Each stat is a component with its own listener. One that is not registered here would
    /// compile but its view would not be updated.
    /// </summary>
    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        listener.AddSurvivorWeaponsStatStateListener(survivor, this);
        listener.AddSurvivorEyesightStatStateListener(survivor, this);
        listener.AddSurvivorCraftingStatStateListener(survivor, this);
        listener.AddSurvivorIntelligenceStatStateListener(survivor, this);
        listener.AddSurvivorSpeedStatStateListener(survivor, this);
        listener.AddSurvivorMoraleStatStateListener(survivor, this);
        listener.AddSurvivorFoodStatStateListener(survivor, this);
    }
}
