using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Render commands that copy and blur the screen.
public sealed partial class StaticBluredScreen
{
    private static readonly PropertyId screenCopy = PropertyId.Of("_StaticBluredScreen_ScreenCopyId");
    private static readonly PropertyId[] steps =
    [
        PropertyId.Of("_StaticBluredScreen_EffectId1"), PropertyId.Of("_StaticBluredScreen_EffectId2"),
    ];
    private static readonly PropertyId effectFactor = PropertyId.Of("_EffectFactor");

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
        list.Borrow(screenCopy, camera!.PixelWidth, camera.PixelHeight, m_FilterMode);
        list.Copy(PictureSource.Current, PictureSource.Borrowed(screenCopy));
        list.SetGlobalVector(effectFactor, new Vector4(0f, 0f, blur, 1f));
        if (m_EffectMaterial is null)
        {
            list.Copy(PictureSource.Borrowed(screenCopy), picture!);
            list.Return(screenCopy);
            return list;
        }

        BorrowStep(list, 0);
        list.Copy(PictureSource.Borrowed(screenCopy), PictureSource.Borrowed(steps[0]), m_EffectMaterial);
        list.Return(screenCopy);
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
                PictureSource.Borrowed(steps[last]), PictureSource.Borrowed(steps[1 - last]), m_EffectMaterial);
        }

        list.Copy(PictureSource.Borrowed(steps[last]), picture!);
        list.Return(steps[0]);
        list.Return(steps[1]);
    }

    private void BorrowStep(CommandList list, int step)
    {
        var size = GetDesamplingSize(m_ReductionRate);
        list.Borrow(steps[step], (int)size.X, (int)size.Y, m_FilterMode);
    }
}
