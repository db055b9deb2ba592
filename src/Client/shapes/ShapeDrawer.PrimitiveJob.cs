using System.Numerics;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>A shape that is drawn corner by corner.</summary>
    public struct PrimitiveJob
    {
        public ImmediateKind primitiveType;
        public List<Vertex> list;

        /// <summary>Seconds.</summary>
        public float remainingDuration;
        public bool depthTest;

        /// <summary>Where the corners belong, if <see cref="useMatrix"/> says so.</summary>
        public Matrix4x4 matrix;
        public bool useMatrix;

        /// <summary>Each corner has a colour of its own; otherwise the first one's is that of all.</summary>
        public bool useVertexColor;
        public Material material;

        internal List<PrimitiveJob> m_Owner;

        public readonly void AddVertex(Vertex vertex) => list.Add(vertex);

        /// <summary>Queues the job as it is now.</summary>
        public readonly void Submit() => m_Owner.Add(this);

        public struct Vertex(Vector3 position, Color32 color)
        {
            public Vector3 position = position;
            public Color32 color = color;
        }
    }
}
