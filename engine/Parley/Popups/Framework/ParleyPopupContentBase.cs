namespace Parley;

[Flags]
public enum ParleyPopupContentBaseLogFlags
{
    None = 0,
    Configure = 1,
    Release = 2,
    Everything = Configure | Release,
}

/// <summary>Fills a view with its data, and tells <see cref="ParleyEvents"/> that it is seen and that it is gone.</summary>
public abstract class ParleyPopupContentBase<DataType> : DioramaBehaviour
{
    [SceneIgnore]
    public ParleyPopupContentBaseLogFlags LogFlags;

    public virtual void Configure(DataType data)
    {
        ArgumentNullException.ThrowIfNull(data);
        Log(ParleyPopupContentBaseLogFlags.Configure);
        SendConfigureEvent(data);
    }

    public virtual void Release()
    {
        Log(ParleyPopupContentBaseLogFlags.Release);
        SendReleaseEvent();
    }

    protected virtual void SendConfigureEvent(DataType data) => Send(CreateConfigureEvent(data));

    protected virtual void SendReleaseEvent() => Send(CreateReleaseEvent());

    /// <summary>Makes the event that tells of this; null if none shall be sent.</summary>
    protected abstract ParleyEvent? CreateConfigureEvent(DataType data);

    /// <inheritdoc cref="CreateConfigureEvent"/>
    protected abstract ParleyEvent? CreateReleaseEvent();

    static void Send(ParleyEvent? e)
    {
        if (e is not null)
            ParleyEvents.SendEvent(e);
    }

    void Log(ParleyPopupContentBaseLogFlags step) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(step), "#CCCCFF", GetType().Name, step.ToString());
}
