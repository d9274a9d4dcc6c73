using DioramaEngine.Desktop;
using Wrenfield.Dunmarrow.PlayCheck;

// One story is played here. Several are played side by side, each in a process of its own, since a process has one window.
return args is [var name] ? (int)PlayedStory.Play(name) : await StoryRun.PlayAll(args);
