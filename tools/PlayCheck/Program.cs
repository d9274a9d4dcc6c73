/*
 * Picks one way of playing from the command line and returns its result as the exit code. The
 * first match wins, so the flags are tested before an argument can be taken for the name of a
 * story.
 */
using Wrenfield.Dunmarrow.PlayCheck;

if (args.Contains("--help"))
{
    Console.WriteLine(
        """
        PlayCheck                     plays all stories in content/scripts but the manual ones, and judges them
        PlayCheck <stories>           only these
        PlayCheck <story> --size ...  one, with options of the game
        PlayCheck --journey 7 8       plays accounts from the first night to the last, without a window; the seed says how
        PlayCheck --journey 7/21      goes on from the morning of day 21
        PlayCheck --bot               lets the developers' bot play the first ten days, without a window
        PlayCheck --sound <story>     records what it sounds like, without a window, and measures the mix
        """
    );
    return 0;
}

if (args is ["--sound", var heard])
    return (int)RecordedStory.Play(heard);

// StoryRun starts this program again with --bot or --journey, so the spelling must agree there.
if (args is ["--bot"])
    return (int)BotGame.Play();

// Several journeys come back here as processes with one name each, which then take the first
// branch.
if (args is ["--journey", .. var journeys])
    return journeys is [var journey] ? (int)Journey.Play(journey) : await StoryRun.PlayJourneys(journeys);

// One story is played here. Several are played side by side, each in a process of its own, since a process has one window.
return args is [var name, .. var options] && !SharedStory.Exists(name) && options is [] or [['-', '-', ..], ..]
    ? (int)PlayedStory.Play(name, options)
    : await StoryRun.PlayAll(args);
