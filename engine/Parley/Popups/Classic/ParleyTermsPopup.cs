namespace Parley;

/// <summary>The scene's one place for terms and conditions, which the other classic pop-ups open.</summary>
public class ParleyTermsPopup : ParleyPopup
{
    public Label? landscapeTermsText;
    public Label? portraitTermsText;

    /// <summary>The last such pop-up that woke; null if there is none.</summary>
    public static ParleyTermsPopup? instance
    {
        get => Alive(Slot.Current.Instance);
        private set => Slot.Current.Instance = value;
    }

    public static void SendOpenEvent() => SendOpenEvent(nameof(ParleyTermsPopup), null);

    public static void SendCloseEvent() => SendCloseEvent(nameof(ParleyTermsPopup), null);

    public virtual void Show(string? terms, OnPopupClosed? onClosed)
    {
        SendOpenEvent();
        Show(onClosed);
        landscapeTermsText?.Text = portraitTermsText?.Text = terms;
    }

    public override void OnHidden()
    {
        SendCloseEvent();
        base.OnHidden();
    }

    protected override void OnWake()
    {
        base.OnWake();
        instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (Slot.Current.Instance == this)
            instance = null;
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyTermsPopup? Instance { get; set; }
    }
}
