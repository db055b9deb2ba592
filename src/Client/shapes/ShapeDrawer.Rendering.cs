/*
 * Draws the queued shapes each time a camera finishes, in the order meshes, primitives, lines.
 * Every pass walks its queue in place, hands each shape to ImmediateDrawing and subtracts the
 * elapsed time from the shape's remaining duration. Nothing is removed here: RemoveDeadJobs does
 * that at the start of a frame, so a shape with duration 0 is still drawn before it goes. Meshes
 * and primitives share currentMaterial to avoid needless material changes.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    // Draws all queued shapes on top of a camera's image.
    public sealed partial class ShapeDrawerBehaviour
    {
        /// <summary>
        /// Compared with a squared distance, so it stands for a colour difference of 0.00001. One
        /// step of 1/255 in a single channel gives about 0.000015 squared, well above it, and
        /// selects the material again.
        /// </summary>
        private const float ColorTolerance = 1e-10f;

        private Material? currentMaterial;

        /// <summary>
        /// Draws the shapes when a camera has finished rendering. Handles only the static event: also implementing the
        /// per-component callback would draw everything twice.
        /// </summary>
        private void OnFinished(Camera camera)
        {
            if (IsActiveAndEnabled)
            {
                Render(camera);
            }
        }

        private void Render(Camera camera)
        {
            if (!isEnabledAndPlaying || !camera.ShowsDebugShapes)
            {
                return;
            }

            var delta = Clock.UnscaledDelta;
            DrawMeshes(camera, delta);
            DrawPrimitives(camera, delta);
            DrawLines(camera, delta);
        }

        private void DrawMeshes(Camera camera, float delta)
        {
            ResetColors();
            // The span gives references into the list, so the new duration is stored in the queued
            // struct and not in a copy. The list must not grow or shrink during the loop.
            foreach (ref var job in CollectionsMarshal.AsSpan(m_MeshJobs))
            {
                SelectMaterial(camera, job.material, job.color);
                ImmediateDrawing.Draw(job.mesh, job.matrix);
                job.remainingDuration -= delta;
            }
        }

        private void DrawPrimitives(Camera camera, float delta)
        {
            ResetColors();
            foreach (ref var job in CollectionsMarshal.AsSpan(m_PrimitiveJobs))
            {
                SelectMaterial(camera, job.material, Color.White);
                if (job.useMatrix)
                {
                    // Has to be undone by the Pop below under the same condition, or the matrix
                    // would carry over to later jobs.
                    ImmediateDrawing.Push(job.matrix);
                }

                Add(job);
                ImmediateDrawing.Draw(job.primitiveType);
                if (job.useMatrix)
                {
                    ImmediateDrawing.Pop();
                }

                job.remainingDuration -= delta;
            }
        }

        private static void Add(in PrimitiveJob job)
        {
            var vertices = CollectionsMarshal.AsSpan(job.list);
            for (var i = 0; i < vertices.Length; i++)
            {
                // The drawing colour stays set until it is changed, so without useVertexColor
                // three vertices need only one assignment, from the first.
                if (i == 0 || job.useVertexColor)
                {
                    ImmediateDrawing.Color = vertices[i].color;
                }

                ImmediateDrawing.Add(vertices[i].position);
            }
        }

        private void DrawLines(Camera camera, float delta)
        {
            foreach (var batch in m_LineBatch)
            {
                if (batch.list.Count == 0)
                {
                    continue;
                }

                // Lines bring their own colours, so the material itself must be white. This
                // selection bypasses currentMaterial, which is harmless to the next DrawMeshes
                // because ResetColors clears it first.
                batch.material.Color = Color.White;
                ImmediateDrawing.SelectMaterial(camera, batch.material);
                foreach (ref var line in CollectionsMarshal.AsSpan(batch.list))
                {
                    ImmediateDrawing.Color = line.color;
                    ImmediateDrawing.Add(line.a);
                    ImmediateDrawing.Add(line.b);
                    line.remainingDuration -= delta;
                }

                ImmediateDrawing.Draw(ImmediatePrimitive.Lines);
            }
        }

        private void ResetColors()
        {
            // Forces the first SelectMaterial of the pass to select, even if the material and
            // colour match the last ones used.
            currentMaterial = null;
            for (var i = 0; i < 6; i++)
            {
                // Counts through both rows of three: i = 4 gives row 1, column 1.
                m_ColoredMaterials[i / 3, i % 3].Color = Color.White;
                m_ShadedMaterials[i / 3, i % 3].Color = Color.White;
            }
        }

        /// <summary>Selects a material for drawing. Changes it only if necessary, because that is slow.</summary>
        private void SelectMaterial(Camera camera, Material material, Color color)
        {
            if (material != currentMaterial || Vector4.DistanceSquared(material.Color, color) >= ColorTolerance)
            {
                currentMaterial = material;
                material.Color = color;
                ImmediateDrawing.SelectMaterial(camera, material);
            }
        }
    }
}
