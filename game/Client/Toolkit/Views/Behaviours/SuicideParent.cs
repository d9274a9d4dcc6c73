namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Looks once a second whether its object still has children, and destroys it if not.</summary>
public sealed class SuicideParent : DioramaBehaviour
{
    public float timer;

    protected override void OnUpdate()
    {
        if ((timer += Time.Delta) <= 1)
            return;

        timer = 0;
        if (Transform.Children.Count == 0)
            Destroy(SceneObject);
    }
}
