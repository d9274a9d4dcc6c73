namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Int2View : ValueTypeView<Int2>
{
    public List<Int2Modification> modifications = [];

    public Int2 Value
    {
        get
        {
            var value = RawValue;
            foreach (var modification in modifications)
                value = modification.Apply(value);
            return value;
        }
    }

    /// <summary>Adds a pair of numbers: that of another view, or its own if there is none.</summary>
    [SceneData]
    public sealed class Int2Modification
    {
        public Type type;
        public Int2View? int2View;
        public Int2 value;

        public enum Type
        {
            Add,
        }

        public Int2 Apply(Int2 to) =>
            type == Type.Add ? to + (Alive(int2View)?.Value ?? value) : throw ModificationText.Unknown(type);
    }
}
