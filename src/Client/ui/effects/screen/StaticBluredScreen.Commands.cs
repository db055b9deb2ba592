/*
 * Builds the command list that Capture attaches to the camera. The current picture goes into a
 * temporary copy, then through the effect material into a reduced texture, is passed between two
 * such textures for further iterations, and ends up in screenshot. Capture must have set camera
 * and created screenshot before, because the commands refer to both.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Render commands that copy and blur the screen.
public sealed partial class StaticBluredScreen
{
    private static readonly PropertyId screenCopy = PropertyId.FromName("_StaticBluredScreen_ScreenCopyId");
    private static readonly PropertyId[] stepTextures =
    [
        PropertyId.FromName("_StaticBluredScreen_EffectId1"), PropertyId.FromName("_StaticBluredScreen_EffectId2"),
    ];
    private static readonly PropertyId effectFactor = PropertyId.FromName("_EffectFactor");

    public enum BlurMode
    {
        None = 0,
        Fast = 1,
        Medium = 2,
        Detail = 3,
    }

    /// <summary>Factor by which a texture is smaller than the screen.</summary>
    public enum DesamplingRate
    {
        /// <summary>
        /// The values serve as divisors, so GetDesamplingSize treats this 0 separately and returns
        /// the exact screen size.
        /// </summary>
        None = 0,
        x1 = 1,
        x2 = 2,
        x4 = 4,
        x8 = 8,
    }

    private string BufferName => m_EffectMaterial?.Name ?? "noeffect";

    private CommandList CreateCommands()
    {
        var commandList = new CommandList(BufferName);
        commandList.GetTemporary(screenCopy, camera!.PixelWidth, camera.PixelHeight, m_FilterMode);
        commandList.Copy(ImageSource.Current, ImageSource.Temporary(screenCopy));
        commandList.SetGlobalVector(effectFactor, new Vector4(0f, 0f, blur, 1f));
        if (m_EffectMaterial is null)
        {
            commandList.Copy(ImageSource.Temporary(screenCopy), screenshot!);
            commandList.ReleaseTemporary(screenCopy);
            return commandList;
        }

        AllocateStepTexture(commandList, 0);
        commandList.Copy(ImageSource.Temporary(screenCopy), ImageSource.Temporary(stepTextures[0]), m_EffectMaterial);
        commandList.ReleaseTemporary(screenCopy);
        // Commands run in the order they are added, so the copy above sees 1 in the last component
        // and the iterations in Blur see 0.
        commandList.SetGlobalVector(effectFactor, new Vector4(0f, 0f, blur, 0f));
        Blur(commandList);
        return commandList;
    }

    /// <summary>Blurs repeatedly, alternating between two textures.</summary>
    private void Blur(CommandList commandList)
    {
        if (m_Iterations > 1)
        {
            AllocateStepTexture(commandList, 1);
        }

        var sourceIndex = 0;
        // Starts at 1 because CreateCommands has already made the first pass. With m_Iterations =
        // 3, texture 0 is drawn to 1 and then 1 to 0, so sourceIndex ends at 0, the latest result.
        for (var i = 1; i < m_Iterations; i++, sourceIndex = 1 - sourceIndex)
        {
            commandList.Copy(
                ImageSource.Temporary(stepTextures[sourceIndex]), ImageSource.Temporary(stepTextures[1 - sourceIndex]),
                m_EffectMaterial);
        }

        commandList.Copy(ImageSource.Temporary(stepTextures[sourceIndex]), screenshot!);
        commandList.ReleaseTemporary(stepTextures[0]);
        commandList.ReleaseTemporary(stepTextures[1]);
    }

    private void AllocateStepTexture(CommandList commandList, int step)
    {
        // A 1920 x 1080 screen at rate x4 gives 480 x 270, rounded to 512 x 256.
        var size = GetDesamplingSize(m_ReductionRate);
        commandList.GetTemporary(stepTextures[step], (int)size.X, (int)size.Y, m_FilterMode);
    }
}
