using Wrenfield.Dunmarrow.Diorama;
using Vector2 = System.Numerics.Vector2;

namespace AreaMap
{
    /// <summary>Marks one circle on the map for as long as it is enabled.</summary>
    public abstract class AreaMapUnit : DioramaBehaviour, IAreaMapUnit
    {
        [SceneIgnore]
        public CircleArea circleArea { get; } = new();

        /// <summary>Converts a place in the world into the map's own space.</summary>
        public abstract Vector2 NormalizePosition(Vector2 position);

        [SceneIgnore]
        public void UpdatePosition(Vector2 position) => UpdateNormalizedPosition(NormalizePosition(position));

        [SceneIgnore]
        public void UpdateNormalizedPosition(Vector2 position)
        {
            circleArea.position = position;
            EngineObject.Alive(AreaMapGenerator.staticInstance)?.UpdateTexture();
        }

        [SceneIgnore]
        public void UpdateRadius(float radius)
        {
            circleArea.radius = radius;
            EngineObject.Alive(AreaMapGenerator.staticInstance)?.UpdateTexture();
        }

        protected override void OnEnable() => EngineObject.Alive(AreaMapGenerator.staticInstance)?.Register(this);

        protected override void OnDisable() => EngineObject.Alive(AreaMapGenerator.staticInstance)?.Unregister(this);
    }
}

namespace Wrenfield.Dunmarrow.Diorama
{
    public sealed class BuildingAreaMapUnit : AreaMap.AreaMapUnit
    {
        public float scale = 49;
        public Vector2 offset;

        public override Vector2 NormalizePosition(Vector2 position) => (position - offset) / scale;
    }
}
