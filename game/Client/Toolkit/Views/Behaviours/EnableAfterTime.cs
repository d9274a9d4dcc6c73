namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Activates an object after some seconds. They run only while this and a <see cref="BehaviourManager"/> are enabled.
/// </summary>
public sealed class EnableAfterTime : DioramaBehaviour
{
    public SceneObject? target;
    public float time;

    protected override void OnEnable() => BehaviourManager.Add(Step, BehaviourManager.Method.Update);

    protected override void OnDisable() => BehaviourManager.Remove(Step, BehaviourManager.Method.Update);

    void Step()
    {
        time -= Time.Delta;
        if (time > 0)
            return;
        target?.SetActive(true);
        Enabled = false;
    }
}
