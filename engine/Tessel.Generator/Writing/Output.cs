namespace Tessel.Generator;

/// <summary>One generated file.</summary>
sealed record Output(string Name, string Text)
{
    /// <summary>The systems and features in it. No run of a generator sees its own files, so composition learns of them here.</summary>
    public Items<TypeModel> Systems { get; init; }
    public Items<Problem> Problems { get; init; }
}
