using Wrenfield.Dunmarrow.PlayCheck;

if (args is ["--sound", var heard])
    return (int)RecordedStory.Play(heard);

// One story is played here. Several are played side by side, each in a process of its own, since a process has one window.
return args is [var name, .. var options] && !SharedStory.Exists(name) && options is [] or [['-', '-', ..], ..]
    ? (int)PlayedStory.Play(name, options)
    : await StoryRun.PlayAll(args);
