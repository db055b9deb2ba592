using System.Numerics;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Shape that is drawn from a shared mesh until its time is over.</summary>
    public struct MeshJob
    {
        /// <summary>Seconds until the mesh disappears.</summary>
        public float remainingDuration;
        public bool depthTest;
        public Matrix4x4 matrix;
        public Material material;
        public Mesh mesh;
        public Color color;

        internal List<MeshJob> m_Owner;

        /// <summary>Adds the job to the queue. Later changes have no effect.</summary>
        public readonly void Submit() => m_Owner.Add(this);
    }
}
