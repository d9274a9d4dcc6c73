/*
 * Passes the prepared night and its difficulty to the start button, which does the starting, and
 * later sends the command that begins the spawning. The listeners live from OnEnable to OnDisable,
 * and a typed night id takes its way through the value of this view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Starts the prepared night, and later lets its enemies come. Its value is the night to start.</summary>
public sealed class StartNightUIBehaviour
    : StringView,
        ICombatPoolsReadyContextStateListener,
        INightPreparationInfoUniqueStateListener
{
    const int NoDifficulty = -1;

    public string dialogueId = "";

    /// <summary>For trying out nights: what is typed here is started in place of the prepared one.</summary>
    public InputField? nightIdField;
    public TriggerViews nightPoolReady = new();
    public StartNightButton startNightButton = new();

    int difficultyIndex = NoDifficulty;
    IListenerHandle? listener;

    public void OnButtonClicked()
    {
        // Has to happen before StartNight, so that the typed id is in place when the night starts.
        if (nightIdField is { } typed && typed.Text != RawValue)
            RawValue = typed.Text;
        Singletons.Memory?.ClearUnusedMemory();
        Singletons.Memory?.ClearUnusedAssets();
        startNightButton.StartNight();
    }

    public void StartNightSpawn() => NewCommand().IsStartNightSpawnCommand = true;

    public void IsCombatPoolsReadyChanged(bool newValue) => nightPoolReady.Trigger();

    public void NightPreparationInfoChanged(
        UIEntityId entityId,
        TemplateId newNightTemplateId,
        int newSelectedDifficulty
    ) => startNightButton.Refresh(newNightTemplateId, difficultyIndex = newSelectedDifficulty);

    public void NightPreparationInfoRemoved()
    {
        difficultyIndex = NoDifficulty;
        startNightButton.Clear();
    }

    protected override void Show()
    {
        // Without a field or a value the button keeps the night that the preparation gave it.
        if (nightIdField is null || string.IsNullOrEmpty(RawValue))
            return;
        nightIdField.Text = RawValue;
        startNightButton.Refresh(new(RawValue), difficultyIndex);
    }

    protected override void OnEnable()
    {
        // The reset comes before the listeners are added; after them it could wipe what they had
        // already reported.
        NightPreparationInfoRemoved();
        nightPoolReady.Clear();
        var handle = ListenerHandles.Take(ref listener);
        handle.AddCombatPoolsReadyContextStateListener(this);
        handle.AddNightPreparationInfoUniqueStateListener(this);
    }

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        startNightButton.Clear();
    }
}
