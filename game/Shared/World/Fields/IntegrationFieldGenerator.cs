namespace Wrenfield.Dunmarrow.DMShared;

public interface IIntegrationFieldGenerator
{
    /// <summary>The shape is the target's hitbox, a rectangle.</summary>
    IIntegrationField Generate(ICostField costField, Shape2D shape, bool isMainTarget);

    /// <summary>Works out the field of a target anew, in the given one if that is of the right kind.</summary>
    IIntegrationField Regenerate(
        ICostField costField,
        Shape2D shape,
        bool isMainTarget,
        IIntegrationField? integrationField
    );

    /// <summary>Takes back a field that nobody reads any longer.</summary>
    void Recycle(IIntegrationField integrationField);
}

/// <summary>A field is as large as the board, so those of targets that are gone serve the next ones.</summary>
public sealed class IntegrationFieldGenerator : IIntegrationFieldGenerator
{
    readonly List<IIntegrationField> spare = [];

    public void Recycle(IIntegrationField integrationField) => spare.Add(integrationField);

    public IIntegrationField Generate(ICostField costField, Shape2D shape, bool isMainTarget) =>
        Regenerate(costField, shape, isMainTarget, null);

    public IIntegrationField Regenerate(
        ICostField costField,
        Shape2D shape,
        bool isMainTarget,
        IIntegrationField? integrationField
    )
    {
        if (isMainTarget)
        {
            var whole =
                integrationField as IntegrationField
                ?? TakeSpare<IntegrationField>(costField)
                ?? new(costField.Geometry);
            whole.Fill(costField, shape);
            return whole;
        }

        var flexible =
            integrationField as FlexibleFlowField ?? TakeSpare<FlexibleFlowField>(costField) ?? new(costField);
        flexible.Restart(costField, shape);
        return flexible;
    }

    T? TakeSpare<T>(ICostField costField)
        where T : class, IIntegrationField
    {
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            if (spare[i] is T found && found.Geometry == costField.Geometry)
            {
                spare.RemoveAt(i);
                return found;
            }
        }
        return null;
    }
}
