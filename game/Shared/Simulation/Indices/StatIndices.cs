namespace Wrenfield.Dunmarrow.DMShared;

// Finds a stat's modifiers by their type, as the formula reads them.
public sealed partial class StatContext
{
    EntityIndex<StatEntity, (StatEntityId, StatModifierType)> modifiersByType = null!;

    public EntitySet<StatEntity> GetEntitiesWithStatModifier(StatEntityId target, StatModifierType type) =>
        modifiersByType.GetEntities((target, type));

    partial void AddCustomIndices()
    {
        modifiersByType = AddIndex(Contexts.StatCustomStatModifier, StatMatcher.StatModifier, e =>
            (e.StatModifier.target, e.StatModifier.type)
        );
    }
}
