/*
 * Translates a render state into OpenGL calls for blending, culling, depth and stencil. ApplyState
 * compares it with the last state and calls the method of each group that differs; without a last
 * state it sets everything. The last state must therefore be what OpenGL really has, so pass null
 * after other code has changed these settings.
 */
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Applies a render state to OpenGL. Sets only what has changed.</summary>
internal static class RenderStateApplier
{
    public static void ApplyState(in RenderState state, in RenderState? lastState)
    {
        if (lastState is not { } previous)
        {
            // These two don't depend on the state and are set only here.
            Gl.Enable(Gl.ProgramPointSize);
            Gl.FrontFace(Gl.Clockwise);
            ApplyBlend(state);
            ApplyCull(state.Cull);
            ApplyDepth(state);
            ApplyMask(state.Mask);
            return;
        }

        if (previous.SourceBlend != state.SourceBlend || previous.TargetBlend != state.TargetBlend)
        {
            ApplyBlend(state);
        }

        if (previous.Cull != state.Cull)
        {
            ApplyCull(state.Cull);
        }

        if (previous.DepthTest != state.DepthTest || previous.WritesDepth != state.WritesDepth)
        {
            ApplyDepth(state);
        }

        if (previous.Mask != state.Mask)
        {
            ApplyMask(state.Mask);
        }
    }

    /// <summary>
    /// Blends alpha so that an image rendered on a transparent target can itself be drawn over another one.
    /// </summary>
    private static void ApplyBlend(in RenderState state)
    {
        // One and Zero just replace the target, which is the same as no blending.
        if (state is { SourceBlend: BlendFactor.One, TargetBlend: BlendFactor.Zero })
        {
            Gl.Disable(Gl.Blend);
            return;
        }

        Gl.Enable(Gl.Blend);
        var (sourceAlpha, targetAlpha) = state switch
        {
            { TargetBlend: BlendFactor.One } => (Rlgl.ZERO, Rlgl.ONE),
            _ => (Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA),
        };
        GlExtensions.SetBlendFunctions(
            GetBlendConstant(state.SourceBlend), GetBlendConstant(state.TargetBlend), sourceAlpha, targetAlpha);
    }

    private static void ApplyCull(CullMode mode)
    {
        if (mode == CullMode.Off)
        {
            Gl.Disable(Gl.CullFace);
            return;
        }

        Gl.Enable(Gl.CullFace);
        Gl.SetCullFace(mode == CullMode.Back ? Gl.Back : Gl.Front);
    }

    private static void ApplyDepth(in RenderState state)
    {
        if (state.DepthTest == DepthTest.Off)
        {
            Gl.Disable(Gl.DepthTest);
        }
        else
        {
            Gl.Enable(Gl.DepthTest);
            // Always still differs from Off, because OpenGL writes no depth while the test is
            // disabled.
            Gl.DepthFunction(state.DepthTest == DepthTest.Always ? Gl.Always : Gl.LessOrEqual);
        }

        Gl.DepthMask(state.WritesDepth ? (byte)1 : (byte)0);
    }

    private static void ApplyMask(Mask mask)
    {
        if (mask == default)
        {
            // Colour writes must come back on too, because a previous Raise or Lower has switched
            // them off.
            Gl.Disable(Gl.StencilTest);
            Gl.ColorMask(1, 1, 1, 1);
            return;
        }

        Gl.Enable(Gl.StencilTest);
        // Cover passes where the stored value is at most the level; the other actions need exactly
        // the level.
        Gl.StencilFunction(mask.Action == MaskAction.Cover ? Gl.GreaterOrEqual : Gl.Equal, mask.Level, 0xFF);
        // Raise and Lower change only the stencil buffer and leave the colours alone.
        var colorMask = mask.Action is MaskAction.Draw or MaskAction.Cover ? (byte)1 : (byte)0;
        Gl.ColorMask(colorMask, colorMask, colorMask, colorMask);
        // Pixels that fail the stencil or depth test keep their value. With level 1, Raise turns 1
        // into 2 and Lower turns 1 into 0, while Cover sets 0 and 1 to 1.
        Gl.StencilOperation(Gl.Keep, Gl.Keep, mask.Action switch
        {
            MaskAction.Raise => Gl.Increase,
            MaskAction.Lower => Gl.Decrease,
            MaskAction.Cover => Gl.Replace,
            _ => Gl.Keep,
        });
    }

    /// <summary>
    /// One and any unlisted factor end up in the last case.
    /// </summary>
    private static int GetBlendConstant(BlendFactor factor) => factor switch
    {
        BlendFactor.Zero => Rlgl.ZERO,
        BlendFactor.TargetColor => Rlgl.DST_COLOR,
        BlendFactor.SourceColor => Rlgl.SRC_COLOR,
        BlendFactor.OneMinusTargetColor => Rlgl.ONE_MINUS_DST_COLOR,
        BlendFactor.SourceAlpha => Rlgl.SRC_ALPHA,
        BlendFactor.OneMinusSourceColor => Rlgl.ONE_MINUS_SRC_COLOR,
        BlendFactor.TargetAlpha => Rlgl.DST_ALPHA,
        BlendFactor.OneMinusTargetAlpha => Rlgl.ONE_MINUS_DST_ALPHA,
        BlendFactor.OneMinusSourceAlpha => Rlgl.ONE_MINUS_SRC_ALPHA,
        _ => Rlgl.ONE,
    };
}
