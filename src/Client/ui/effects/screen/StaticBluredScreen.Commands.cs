using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Render commands that copy and blur the screen.
public sealed partial class StaticBluredScreen
{
    private static readonly PropertyId screenCopy = PropertyId.FromName("_StaticBluredScreen_ScreenCopyId");
    private static readonly PropertyId[] steps =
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
        None = 0,
        x1 = 1,
        x2 = 2,
        x4 = 4,
        x8 = 8,
    }

    private string BufferName => m_EffectMaterial?.Name ?? "noeffect";

    private CommandList CreateCommands()
    {
        var list = new CommandList(BufferName);
        list.GetTemporary(screenCopy, camera!.PixelWidth, camera.PixelHeight, m_FilterMode);
        list.Copy(ImageSource.Current, ImageSource.Temporary(screenCopy));
        list.SetGlobalVector(effectFactor, new Vector4(0f, 0f, blur, 1f));
        if (m_EffectMaterial is null)
        {
            list.Copy(ImageSource.Temporary(screenCopy), picture!);
            list.ReleaseTemporary(screenCopy);
            return list;
        }

        BorrowStep(list, 0);
        list.Copy(ImageSource.Temporary(screenCopy), ImageSource.Temporary(steps[0]), m_EffectMaterial);
        list.ReleaseTemporary(screenCopy);
        list.SetGlobalVector(effectFactor, new Vector4(0f, 0f, blur, 0f));
        Blur(list);
        return list;
    }

    /// <summary>Blurs repeatedly, alternating between two textures.</summary>
    private void Blur(CommandList list)
    {
        if (m_Iterations > 1)
        {
            BorrowStep(list, 1);
        }

        var last = 0;
        for (var i = 1; i < m_Iterations; i++, last = 1 - last)
        {
            list.Copy(
                ImageSource.Temporary(steps[last]), ImageSource.Temporary(steps[1 - last]), m_EffectMaterial);
        }

        list.Copy(ImageSource.Temporary(steps[last]), picture!);
        list.ReleaseTemporary(steps[0]);
        list.ReleaseTemporary(steps[1]);
    }

    private void BorrowStep(CommandList list, int step)
    {
        var size = GetDesamplingSize(m_ReductionRate);
        list.GetTemporary(steps[step], (int)size.X, (int)size.Y, m_FilterMode);
    }
}
