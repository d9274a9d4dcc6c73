using SkiaSharp;

namespace DioramaEngine;

/// <summary>Plays a film without sound: an animated WebP or GIF, by its address or file. Other formats fail.</summary>
public sealed class VideoPlayer : DioramaBehaviour
{
    Film? film;
    WebRequest? loading;
    float shownFor;

    public string Url { get; set; } = "";
    public bool Looping { get; set; }
    public bool IsPrepared => film is not null;
    public bool IsPlaying { get; private set; }

    /// <summary>The number of the frame that is shown; -1 before the first.</summary>
    public int Frame { get; private set; } = -1;

    /// <summary>How far the film has been played, in seconds.</summary>
    public float Time { get; private set; }

    /// <summary>What is shown. It belongs to the player and ends with <see cref="Stop"/>.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Raised at the end of a film that doesn't loop. Its last frame stays.</summary>
    public SceneEvent Ended { get; } = new();

    /// <summary>Raised with the reason when there is nothing to see.</summary>
    public SceneEvent<string> Failed { get; } = new();

    /// <summary>Loads the film, so that it can begin at once.</summary>
    public void Prepare()
    {
        Stop();
        var request = loading = WebRequest.Get(Url);
        request.WhenDone(() => Take(request));
    }

    /// <summary>Begins, or goes on after a pause, as soon as the film is there.</summary>
    public void Play()
    {
        if (film is null && loading is null)
            Prepare();
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        var request = loading;
        loading = null;
        request?.Dispose();
        film?.Dispose();
        DestroyNow(Texture);
        (film, Texture, IsPlaying, Frame, Time, shownFor) = (null, null, false, -1, 0, 0);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || film is null)
            return;

        if (Frame < 0)
        {
            Show(0);
            return;
        }
        Time += DioramaEngine.Time.UnscaledDelta;
        shownFor += DioramaEngine.Time.UnscaledDelta;
        var next = Frame;
        while (shownFor >= film.SecondsOf(next))
        {
            shownFor -= film.SecondsOf(next);
            if (++next < film.FrameCount)
                continue;
            if (!Looping)
            {
                Show(film.FrameCount - 1);
                IsPlaying = false;
                Ended.Invoke();
                return;
            }
            (next, Time) = (0, shownFor);
        }
        Show(next);
    }

    protected override void OnDestroy() => Stop();

    void Take(WebRequest request)
    {
        if (request != loading)
            return;

        loading = null;
        film = request.Error is null ? Film.Open(request.Bytes) : null;
        if (film is null)
        {
            IsPlaying = false;
            Failed.Invoke(request.Error ?? $"'{Url}' is no film that can be played.");
        }
    }

    void Show(int frame)
    {
        if (frame == Frame)
            return;

        var picture = film!.Draw(frame);
        Texture ??= new(picture.Width, picture.Height) { Name = Path.GetFileName(Url) };
        Texture.SetPixels(picture.Pixels);
        Frame = frame;
    }

    /// <summary>The frames of a file. Each is drawn over the one before, as they only hold what changes.</summary>
    sealed class Film : IDisposable
    {
        // Shorter frames are a mistake of many files, and every player shows them this long.
        const int ShortestMilliseconds = 11;
        const int UsualMilliseconds = 100;

        readonly SKCodec codec;
        readonly SKCodecFrameInfo[] frames;
        readonly Bitmap picture;
        int drawn = -1;

        Film(SKCodec codec)
        {
            (this.codec, frames) = (codec, codec.FrameInfo);
            picture = new(codec.Info.Width, codec.Info.Height);
        }

        public int FrameCount => frames.Length;

        /// <summary>Null if the file holds no moving picture.</summary>
        public static Film? Open(byte[] file)
        {
            var codec = SKCodec.Create(new MemoryStream(file));
            if (codec?.FrameCount > 1)
                return new(codec);

            codec?.Dispose();
            return null;
        }

        public float SecondsOf(int frame) =>
            (frames[frame].Duration < ShortestMilliseconds ? UsualMilliseconds : frames[frame].Duration) / 1000f;

        public Bitmap Draw(int frame)
        {
            var continues =
                drawn >= 0
                && drawn < frame
                && frames[frame].RequiredFrame <= drawn
                && frames[drawn].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
            picture.Read(codec, continues ? new(frame, drawn) : new(frame));
            drawn = frame;
            return picture;
        }

        public void Dispose() => codec.Dispose();
    }
}
