/*
 * Foresees a weapon being given to a survivor, as a state in which only the quests move on. Create
 * gives 1 to an EquipBestWeaponMilestone quest whose objective is this survivor, provided that
 * IsBetter finds the weapon stronger in the meta context.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>Gives a weapon to a survivor. That counts only for the best weapon that he can get.</summary>
public sealed class TransitionGameStateEquipWeapon(TemplateId survivorId, WeaponId weaponId)
    : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Quests = new QuestsGameState(ecs.Contexts, quest =>
                quest.type == EquipBestWeaponMilestone && quest.objectiveId == survivorId && IsBetter(ecs.Contexts.meta)
                    ? 1
                    : 0
            ),
        };

    bool IsBetter(MetaContext meta)
    {
        if (
            meta.TryGetEntityWithWeapon(weaponId) is not { HasMetaPowerRating: true } weapon
            || meta.TryGetEntityWithSurvivorTemplate(survivorId) is not { } survivor
        )
            return false;

        var own = meta.TryGetEntityWithEquippedBy(survivor.id);
        // No weapon or an unrated one counts as 0, and a tie isn't better: 30 against 30 gives
        // false.
        return weapon.MetaPowerRating.Value > (own is { HasMetaPowerRating: true } ? own.MetaPowerRating.Value : 0);
    }
}
