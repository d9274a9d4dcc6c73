/*
 * Loads a record's film or picture and puts it into the view of the current orientation.
 * ConfigureMediaContent drops the previous medium, keeps the record's id in _mediaID and asks the
 * container for a film or a texture; OnVideoGet or OnTextureGet takes the answer later. The id
 * travels along as a cookie, so an answer for a record that is no longer shown is turned away.
 * ReleaseMedia clears this state before new content, after hiding and on destruction.
 */
namespace Parley;

/// <summary>A classic pop-up that shows a record's film or picture.</summary>
public abstract class ParleyMediaPopup : ParleyPopup
{
    public ParleyMediaPopupView? landscapeMedia;
    public ParleyMediaPopupView? portraitMedia;

    readonly HeldTexture _texture = new();
    ParleyMediaPopupView? _activeMediaView;
    FilmScreen? _film;
    string? _mediaID;

    public override void Hide()
    {
        // Only the film ends here; a picture stays until OnHidden, so the view still has it while
        // it moves out.
        _film?.Stop();
        base.Hide();
    }

    public override void OnHidden()
    {
        // Must come before the base call, whose closing callback may show this pop-up again:
        // releasing afterwards would clear the new medium.
        ReleaseMedia();
        base.OnHidden();
    }

    protected virtual void Show(ParleyMediaContainer mediaContainer, OnPopupClosed? onClosed)
    {
        Show(onClosed);
        ConfigureMediaContent(mediaContainer);
    }

    protected virtual void ConfigureMediaContent(ParleyMediaContainer mediaContainer)
    {
        ReleaseMedia();
        _mediaID = mediaContainer.id;
        // Chosen once and kept, so a late answer and ReleaseMedia reach the view that was set up,
        // even if the orientation has changed since.
        _activeMediaView = IsPortrait ? portraitMedia : landscapeMedia;
        if (_activeMediaView is not { } view)
            return;

        view.imageRoot?.SetActive(!mediaContainer.hasVideoMedia);
        view.videoRoot?.SetActive(mediaContainer.hasVideoMedia);
        view.ShowSpinner(true);
        if (mediaContainer.hasVideoMedia)
            mediaContainer.GetVideoURL(_mediaID, OnVideoGet);
        else
            mediaContainer.GetTexture(_mediaID, OnTextureGet);
    }

    protected virtual void OnShowTerms(string? terms, OnPopupClosed? onClosed)
    {
        if (ParleyTermsPopup.instance is { } popup)
        {
            popup.Show(terms, onClosed);
            return;
        }
        Log.Error("ParleyTerms pop-up not found. It should be included in the scene.");
        onClosed?.Invoke();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ReleaseMedia();
    }

    void OnTextureGet(string? cookie, Texture? texture)
    {
        if (IsDestroyed || cookie != _mediaID || _activeMediaView is null || texture is null)
        {
            // The field never took this texture, so it has to be given back here.
            HeldTexture.GiveBack(texture);
            return;
        }
        _texture.Take(texture);
        _activeMediaView.image?.Sprite = TextureUtils.CreateSprite(texture);
        _activeMediaView.ShowSpinner(false);
    }

    void OnVideoGet(string? cookie, string? webURL, string? fileURL, bool looping)
    {
        if (
            IsDestroyed
            || cookie != _mediaID
            || _activeMediaView is not { videoPlayer: { } player, renderImage: { } image } view
            || (fileURL ?? webURL) is null
        )
            return;
        _film = new(this, player, image);
        _film.Play(
            fileURL,
            webURL,
            looping,
            () => view.ShowSpinner(false),
            reason =>
            {
                Log.Error(reason);
                // An error need not end the film. When it does, only the spinner goes;
                // ShowSpinner(false) would also bring up the image without a film.
                if (_film.IsOver)
                    view.spinner?.Enabled = false;
            }
        );
    }

    /// <summary>
    /// The sprite is detached while _activeMediaView is still known, and before the texture is let
    /// go. With _mediaID null, an answer under way for a real id no longer matches.
    /// </summary>
    void ReleaseMedia()
    {
        _film?.Stop();
        _activeMediaView?.image?.Sprite = null;
        (_film, _activeMediaView, _mediaID) = (null, null, null);
        _texture.Take(null);
    }
}

/// <summary>A view with places for a picture and a film, and a spinner for both.</summary>
public class ParleyMediaPopupView : ParleyPopupView
{
    [SceneField("mediaImageRoot")]
    public SceneObject? imageRoot { get; private set; }

    [SceneField("mediaImage")]
    public Image? image { get; private set; }

    [SceneField("mediaVideoRoot")]
    public SceneObject? videoRoot { get; private set; }

    [SceneField("mediaVideoPlayer")]
    public VideoPlayer? videoPlayer { get; private set; }

    [SceneField("mediaVideoRenderImage")]
    public RawImage? renderImage { get; private set; }

    [SceneField("mediaSpinner")]
    public Image? spinner { get; private set; }

    internal void ShowSpinner(bool isShown)
    {
        spinner?.Enabled = isShown;
        image?.Enabled = !isShown;
        renderImage?.Enabled = !isShown;
    }
}
