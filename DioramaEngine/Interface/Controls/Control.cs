namespace DioramaEngine;

/// <summary>The base of what the player can press.</summary>
public class Control : DioramaBehaviour
{
    public bool Interactable { get; set; } = true;
}
