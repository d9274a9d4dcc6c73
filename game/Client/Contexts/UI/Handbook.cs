namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The page at which the handbook is open. It stays there until it is opened at another.</summary>
[UI, ContextComponent, GenerateStateListener] public sealed class HandbookPageComponent : IComponent { public TemplateId Value; }
