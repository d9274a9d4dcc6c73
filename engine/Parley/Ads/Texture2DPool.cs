namespace Parley;

public static partial class ParleyInGameAds
{
    /// <summary>
    /// Makes the textures of advertisements and keeps them for the next that has the same shape. When they take too much
    /// memory, those that wait longest for a use go first.
    /// </summary>
    internal sealed class Texture2DPool
    {
        readonly Dictionary<Texture, Pool> _createdFromPool = [];
        readonly Dictionary<Shape, Pool> _poolsDict = [];
        long _requests;

        public long AllocatedMemoryLimit { get; private set; } = 256L * ParleyAssetCache.MB2B;
        public long PooledMemoryLimit { get; private set; } = 128L * ParleyAssetCache.MB2B;

        /// <summary>The memory of all textures that were made and not destroyed, in bytes.</summary>
        public long AllocatedMemory { get; private set; }

        /// <summary>The memory of the textures that nobody uses, in bytes.</summary>
        public long PooledMemory { get; private set; }

        /// <summary>Returns a texture of that shape; null if it would pass the limit.</summary>
        public Texture? Get(int width, int height, TextureFormat format, bool mipChain, bool isReadable)
        {
            var shape = new Shape(width, height, format, mipChain, isReadable);
            var pool = PoolFor(shape);
            pool.LastAccessed = ++_requests;
            var size = pool.TextureMemory;
            if (pool.Stack.TryPop(out var pooled))
            {
                PooledMemory -= size;
                Debug($"Using pooled texture ({width}x{height}, isReadable:{isReadable})");
                return pooled;
            }

            if (AllocatedMemory > PooledMemoryLimit - size)
                EvictTo(PooledMemoryLimit - size);
            if (AllocatedMemory > AllocatedMemoryLimit - size)
            {
                Log.Error(
                    $"Failed to allocate {width}x{height} texture. Texture size {ParleyTextureCache.B2MB(size)} MB exceeds maximum memory limit. {GetCurrentMemoryString()}."
                );
                return null;
            }

            var texture = Create(shape);
            AllocatedMemory += size;
            _createdFromPool.Add(texture, pool);
            Debug($"Created new texture ({width}x{height}, isReadable:{isReadable}) {GetCurrentMemoryString()}");
            return texture;
        }

        /// <summary>Takes a texture back. It must be one that this pool has made.</summary>
        public void Release(Texture texture)
        {
            var pool = PoolFor(Shape.Of(texture));
            if (_createdFromPool[texture] != pool)
            {
                Destroy(texture);
                Debug(
                    $"Destroyed '{texture.Name}' as it was modified and would likely not get reused. {GetCurrentMemoryString()}"
                );
                return;
            }

            PooledMemory += pool.TextureMemory;
            pool.Stack.Push(texture);
            if (AllocatedMemory > PooledMemoryLimit)
                EvictTo(PooledMemoryLimit);
        }

        public bool IsCreatedFromPool(Texture texture) => _createdFromPool.ContainsKey(texture);

        public void SetAllocatedMemoryLimit(long value)
        {
            AllocatedMemoryLimit = value;
            if (value < PooledMemoryLimit)
                SetPooledMemoryLimit(value);
        }

        public void SetPooledMemoryLimit(long value)
        {
            if (value > AllocatedMemoryLimit)
                throw new ArgumentException("PooledMemoryLimit must be less than AllocatedMemoryLimit", nameof(value));

            PooledMemoryLimit = value;
            if (value < AllocatedMemory)
                EvictTo(value);
        }

        public string GetCurrentMemoryString()
        {
            var used = Math.Round((double)AllocatedMemory / AllocatedMemoryLimit * 100);
            return $"{ParleyTextureCache.B2MB(AllocatedMemory)}/{ParleyTextureCache.B2MB(AllocatedMemoryLimit)} MB ({used}%) used, "
                + $"{ParleyTextureCache.B2MB(PooledMemory)}/{ParleyTextureCache.B2MB(PooledMemoryLimit)} MB pooled";
        }

        // Whoever composes a texture does so in its picture in memory.
        static Texture Create(Shape shape)
        {
            var texture = shape.IsReadable
                ? new Bitmap(shape.Width, shape.Height).ToTexture(keepsPicture: true)
                : new Texture(shape.Width, shape.Height, shape.Format);
            texture.Filter = shape.MipChain ? TextureFilter.Mipmaps : TextureFilter.Smooth;
            return texture;
        }

        static void Debug(string text)
        {
            if (LogDebug)
                Log.Info(text);
        }

        Pool PoolFor(Shape shape) =>
            _poolsDict.TryGetValue(shape, out var pool) ? pool : _poolsDict[shape] = new(shape.Memory);

        void EvictTo(long limit)
        {
            foreach (var pool in _poolsDict.Values.OrderBy(pool => pool.LastAccessed).ToList())
            {
                while (AllocatedMemory > limit && pool.Stack.TryPop(out var texture))
                {
                    PooledMemory -= pool.TextureMemory;
                    Destroy(texture);
                    Debug(
                        $"Destroyed pooled texture '{texture.Name}' as memory limit was exceeded. {GetCurrentMemoryString()}"
                    );
                }
            }
        }

        void Destroy(Texture texture)
        {
            // Somebody may have changed its filter since, but it counts as what it was made as.
            AllocatedMemory -= _createdFromPool[texture].TextureMemory;
            _createdFromPool.Remove(texture);
            TextureUtils.DestroyTexture(texture);
        }

        readonly record struct Shape(int Width, int Height, TextureFormat Format, bool MipChain, bool IsReadable)
        {
            public long Memory => TextureUtils.GetTextureMemorySize(Width, Height, Format, MipChain);

            public static Shape Of(Texture texture) =>
                new(
                    texture.Width,
                    texture.Height,
                    texture.Format,
                    texture.Filter == TextureFilter.Mipmaps,
                    texture.Picture is not null
                );
        }

        sealed class Pool(long textureMemory)
        {
            /// <summary>The memory of one texture of this pool, in bytes.</summary>
            public long TextureMemory => textureMemory;
            public Stack<Texture> Stack { get; } = [];

            /// <summary>The number of the latest request. 0 before the first.</summary>
            public long LastAccessed { get; set; }
        }
    }
}
