/*
 * Owns what shapes need between being requested and being drawn: the queues, a pool of vertex
 * lists and one material per combination of depth test, culling and shading. The Alloc methods
 * return a prepared job that isn't queued yet; submitting a primitive job adds it to the list in
 * m_Owner. Drawing then counts durations down, and RemoveDeadJobs drops expired shapes at the
 * start of a frame. OnCreated must have filled the material and batch arrays before anything is
 * allocated.
 */
using System.Runtime.InteropServices;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Component that holds the queues and materials of all shapes.</summary>
    [ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
    public sealed partial class ShapeDrawerBehaviour : Component
    {
        private const int InitialCapacity = 64;
        private const int InitialVertexCapacity = 32;

        private readonly List<PrimitiveJob> m_PrimitiveJobs = new(InitialCapacity);
        /// <summary>
        /// Empty vertex lists for reuse. A list is either in here or in use by a job; if it were
        /// both, two shapes would write to the same vertices.
        /// </summary>
        private readonly List<List<PrimitiveJob.Vertex>> m_VertexListCache = new(InitialCapacity);
        private readonly List<MeshJob> m_MeshJobs = new(InitialCapacity);
        private readonly List<Asset> m_ReleaseOnDestroy = [];

        // Materials by depth test (off, on), then by <see cref="CullMode"/>.
        private readonly Material[,] m_ColoredMaterials = new Material[2, 3];
        private readonly Material[,] m_ShadedMaterials = new Material[2, 3];
        private readonly LineBatchJob[,] m_LineBatch = new LineBatchJob[2, 3];

        internal void ReleaseOnDestroy(Asset asset) => m_ReleaseOnDestroy.Add(asset);

        internal LineBatchJob GetLineBatch(bool depthTest, CullMode cullMode) =>
            m_LineBatch[depthTest ? 1 : 0, (int)cullMode];

        /// <summary>
        /// The job starts without a matrix and with one colour for all vertices. Submitting copies
        /// the struct, but the copy refers to the same vertex list.
        /// </summary>
        internal PrimitiveJob AllocPrimitiveJob(
            ImmediatePrimitive primitiveType, float duration, bool depthTest, CullMode cullMode, bool shaded) => new()
        {
            primitiveType = primitiveType,
            remainingDuration = duration,
            depthTest = depthTest,
            material = GetMaterial(depthTest, cullMode, shaded),
            list = GetCachedVertexList(),
            m_Owner = m_PrimitiveJobs,
        };

        /// <summary>
        /// Leaves mesh and matrix for the caller to set, since DrawMeshes needs both.
        /// </summary>
        internal MeshJob AllocMeshJob(float duration, bool depthTest, CullMode cullMode, bool shaded) => new()
        {
            remainingDuration = duration,
            depthTest = depthTest,
            material = GetMaterial(depthTest, cullMode, shaded),
            color = Color.White,
            m_Owner = m_MeshJobs,
        };

        /// <summary>Removes expired shapes and returns their vertex lists to the pool.</summary>
        internal void RemoveDeadJobs()
        {
            // Has to run before RemoveAll, which drops the last queue references to these lists.
            // Both must use the same condition, or a list could reach the pool while its job is
            // still drawn. Clearing keeps the capacity, which is the point of reusing them.
            foreach (ref readonly var job in CollectionsMarshal.AsSpan(m_PrimitiveJobs))
            {
                if (job.remainingDuration <= 0f)
                {
                    job.list.Clear();
                    m_VertexListCache.Add(job.list);
                }
            }

            m_PrimitiveJobs.RemoveAll(static job => job.remainingDuration <= 0f);
            m_MeshJobs.RemoveAll(static job => job.remainingDuration <= 0f);
            foreach (var batch in m_LineBatch)
            {
                batch.list.RemoveAll(static line => line.remainingDuration <= 0f);
            }
        }

        protected override void OnCreated()
        {
            for (var depthTest = 0; depthTest < 2; depthTest++)
            {
                // The cull modes double as column indexes, so Off to Back must stay within 0 to 2.
                for (var cullMode = CullMode.Off; cullMode <= CullMode.Back; cullMode++)
                {
                    var coloredMaterial = CreateMaterial("Hidden/ShapeDrawer", cullMode, depthTest == 1);
                    m_ColoredMaterials[depthTest, (int)cullMode] = coloredMaterial;
                    m_ShadedMaterials[depthTest, (int)cullMode] =
                        CreateMaterial("Hidden/ShapeDrawer-Shaded", cullMode, depthTest == 1);
                    // Lines share the unshaded material of the same row and column, so a colour
                    // set for a mesh affects them too until DrawLines resets it.
                    m_LineBatch[depthTest, (int)cullMode] = new LineBatchJob([], coloredMaterial);
                }
            }

            // Removal needs a component of its own because it has to run before all others, while
            // this one runs after them.
            Owner.AddComponent<PreShapeDrawerBehaviour>().debugDrawBehaviour = this;
            Camera.Finished += OnFinished;
        }

        protected override void OnDestroyed()
        {
            // The event is static and would otherwise keep this object referenced and go on
            // calling it with destroyed materials.
            Camera.Finished -= OnFinished;
            m_ReleaseOnDestroy.ForEach(static asset => Destroy(asset));
            m_ReleaseOnDestroy.Clear();
        }

        private List<PrimitiveJob.Vertex> GetCachedVertexList()
        {
            if (m_VertexListCache.Count == 0)
            {
                return new List<PrimitiveJob.Vertex>(InitialVertexCapacity);
            }

            // Taking the last list avoids moving the others.
            var vertexList = m_VertexListCache[^1];
            m_VertexListCache.RemoveAt(m_VertexListCache.Count - 1);
            return vertexList;
        }

        private Material GetMaterial(bool depthTest, CullMode cullMode, bool shaded) =>
            (shaded ? m_ShadedMaterials : m_ColoredMaterials)[depthTest ? 1 : 0, (int)cullMode];

        private Material CreateMaterial(string shaderName, CullMode cullMode, bool depthTest)
        {
            var material = new Material(Shader.Find(shaderName)) { Color = Color.White };
            // Ordinary transparency: with alpha 0.25 the result is a quarter shape colour and
            // three quarters of the image behind it.
            material.SetInt("_SrcBlend", (int)BlendFactor.SourceAlpha);
            material.SetInt("_DstBlend", (int)BlendFactor.OneMinusSourceAlpha);
            material.SetInt("_Cull", (int)cullMode);
            material.SetInt("_ZWrite", 0);
            // With the depth test on, the shader's own setting stays in force.
            if (!depthTest)
            {
                material.SetInt("_ZTest", 0);
            }

            ReleaseOnDestroy(material);
            return material;
        }
    }
}
