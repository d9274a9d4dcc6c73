namespace DioramaEngine;

/// <summary>Orders updates between classes: lower runs first, and a class without it has 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
