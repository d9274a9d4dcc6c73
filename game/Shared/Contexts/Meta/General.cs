/*
 * Collects general Meta components: dependency counting, selection and video items. The two
 * selection classes carry a Meta prefix in C# but are given the component names Selected and
 * SelectedLayer through ComponentName.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class DependenciesComponent : IComponent { public int Count; }
[Meta] public sealed class DestroyWithoutDependenciesComponent : IComponent;
[Meta, ComponentName("Selected"), GenerateStateListener, GenerateAnyStateListener] public sealed class MetaSelectedComponent : IComponent;
[Meta, ComponentName("SelectedLayer")] public sealed class MetaSelectedLayerComponent : IComponent { [EntityIndex] public SelectedLayerType Value; }
[Meta] public sealed class VideoCategoryComponent : IComponent { public string ID; }
[Meta, GenerateEventListener] public sealed class VideoPlaybackItemComponent : IComponent { public string VideoId; public string VideoTitle; }
