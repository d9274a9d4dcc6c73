/*
 * Sets up the flash of a fired shot: Show places and aims it, then the skill flag is set and the
 * weapon's sound is played if there is one.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShotFiredViewBehaviour : ShotEventViewBehaviour
{
    static readonly Dictionary<WeaponType, string> sounds = Enum.GetValues<WeaponType>()
        .ToDictionary(type => type, type => $"sfx_shot_{type.ToString().ToLowerInvariant()}");

    /// <summary>Whether the shooter's skill was at work.</summary>
    public BoolViews isSkilledViews = new();

    protected override void Initialize(CoreEntity entity)
    {
        // Without a placed target the entity stands in for it, which makes the direction zero.
        Show(
            entity,
            Placed(entity.ShotFired.TargetEntityId) ?? entity,
            entity.Transform.Value.Position,
            entity.HasHeight ? entity.Height.Value : 0
        );
        isSkilledViews.Value = Placed(entity.ShotFired.InstigatorEntityId) is { IsSurvivorSkillActive: true };
        if (sounds[entity.Weapon.WeaponType] is var sound && Audio.Has(sound))
            Audio.PlayAt(sound, Transform.Position);
    }
}
