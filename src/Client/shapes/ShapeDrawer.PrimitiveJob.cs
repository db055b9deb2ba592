using System.Numerics;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Shape that is drawn vertex by vertex until its time is over.</summary>
    public struct PrimitiveJob
    {
        public ImmediatePrimitive primitiveType;
        public List<Vertex> list;

        /// <summary>Seconds until the shape disappears.</summary>
        public float remainingDuration;
        public bool depthTest;

        /// <summary>Local-to-world matrix. Only used if <see cref="useMatrix"/> is true.</summary>
        public Matrix4x4 matrix;
        public bool useMatrix;

        /// <summary>True if each vertex has its own colour. False uses the first vertex's colour for all.</summary>
        public bool useVertexColor;
        public Material material;

        internal List<PrimitiveJob> m_Owner;

        public readonly void AddVertex(Vertex vertex) => list.Add(vertex);

        /// <summary>Adds the job to the queue. Later changes have no effect.</summary>
        public readonly void Submit() => m_Owner.Add(this);

        public struct Vertex(Vector3 position, Color32 color)
        {
            public Vector3 position = position;
            public Color32 color = color;
        }
    }
}
