namespace Parley;

public sealed partial class ParleyLocalTestAPI
{
    /// <summary>The code of an address, as a backend sends one.</summary>
    public const string TestQRCode =
        PNGUtils.Base64PNGPrefix
        + "iVBORw0KGgoAAAANSUhEUgAAAXIAAAFyAQAAAADAX2ykAAAB2klEQVR4nO2aXY6DMAyEI3EAjtSr50gcAMmr2E5sSLNq1X3YqSYP"
        + "0VI+9mEw4x8o8taqhTz1YTzweaE/0A+ZL/4oPxZfm5TH0TY5i29HP/cgj6uPHsix2WZXjssTQh5Un3bbNRTaErHD+E1jhDy+PiJy"
        + "loiMFB7kv0OfbuBSLTLIf4M+3c/7uRYUERlr/ycPoc+9HkvbS/Ub+X+tT1r1lq/vZ8kD6hNWLrVsEps/+dZjkUfVx7P0fvpDX9JF"
        + "LTysfSYPq0/dPShy0d02DYqpHiOPpY8e+C97o3b/y4ZeZZ/8nDySPvneG++UJu34l+RB9QnAKAM0VS/8nDycPsPKe9LOoUAeWB+7"
        + "927gbY1R9aqfIo+kj5bVvUH2ePB+auHn5OH0udi2t1LOj8kIeUh9rFXWc9ZZpXm1NtLTvJo8kj4+6rpclIvuyc/JQ+ljHbEPMK/l"
        + "t67WY5HH1SfWLUHbNs/HyEPpk98nDiB/nvfL+2LyAPqM7wH83dLlfeITPycPps/4nkcr76i33c+X31uSB9NnzLu8n7JD93jy6Pq4"
        + "n1sBFvX2bV5NHk2f8POer61z1lDQ9mrl/+QB9Mn1mEbB5fXTk/kJeSR9Xl7kqQ/jgc8L/YF+yHwhn+fHH01ZhiBcT6QmAAAAAElF"
        + "TkSuQmCC";
}
