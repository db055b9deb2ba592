using System.Collections;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows the screen as it was at one moment, blurred: what lies behind a panel that has just opened. It costs nothing
/// once the picture is taken.
/// </summary>
public sealed partial class StaticBluredScreen : RawImage, IBackdrop
{
    private float m_Blur = 1f;
    private Camera? _camera;
    private RenderTexture? _rt;

    /// <summary>The picture before, which is shown until the new one is there.</summary>
    private RenderTexture? _rtToRelease;
    private CommandList? _buffer;

    /// <summary>How far each pass spreads, 0 to 4.</summary>
    [Authored]
    public float blur
    {
        get => m_Blur;
        set => m_Blur = Math.Clamp(value, 0f, 4f);
    }

    /// <summary>Kept with the template; the effect material alone decides how it blurs.</summary>
    [Authored]
    public BlurMode m_BlurMode { get; set; }

    [Authored]
    public DesamplingRate m_DesamplingRate { get; set; }

    /// <summary>The size of the pictures on the way.</summary>
    [Authored]
    public DesamplingRate m_ReductionRate { get; set; }

    [Authored]
    public TextureFilter m_FilterMode { get; set; } = TextureFilter.Point;

    /// <summary>None takes the screen as it is.</summary>
    [Authored]
    public Material? m_EffectMaterial { get; set; }

    [Authored]
    public int m_Iterations { get; set; } = 1;

    /// <summary>Whether it takes over the size of the screen with each picture.</summary>
    [Authored]
    public bool m_KeepCanvasSize { get; set; } = true;

    public Material? effectMaterial => m_EffectMaterial;

    public RenderTexture? capturedTexture => _rt;

    /// <summary>Takes what is drawn in this frame and shows it from its end on.</summary>
    public void Capture()
    {
        _camera = FindCamera();
        if (_camera is null)
        {
            return;
        }

        PrepareTexture();
        if (_buffer is null)
        {
            _buffer = CreateCommands();
            _camera.AddCommands(_buffer);
        }

        if (Canvas?.Root is { } canvas)
        {
            canvas.StartRoutine(_CoUpdateTextureOnNextFrame());
            if (m_KeepCanvasSize)
            {
                UiRect.SetSize(canvas.UiRect.Size);
            }
        }
    }

    /// <summary>Forgets the picture.</summary>
    public void Release() => _Release(releaseRT: true);

    protected override void Fill(UiMesh mesh)
    {
        if (Picture is not null && Color.A >= 1f / 255f)
        {
            base.Fill(mesh);
        }
    }

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    /// <summary>The screen's size, or about so many times less in powers of two.</summary>
    internal Vector2 GetDesamplingSize(DesamplingRate rate)
    {
        var (width, height) = (_camera!.PixelWidth, _camera.PixelHeight);
        return rate == DesamplingRate.None
            ? new Vector2(width, height)
            : new Vector2(NearestPowerOfTwo(width / (int)rate), NearestPowerOfTwo(height / (int)rate));
    }

    private Camera? FindCamera() => Canvas?.Camera ?? Camera.Main;

    private void PrepareTexture()
    {
        var size = GetDesamplingSize(m_DesamplingRate);
        if (Exists(_rt) && (_rt.Width, _rt.Height) != ((int)size.X, (int)size.Y))
        {
            Destroy(_rtToRelease);
            (_rtToRelease, _rt) = (_rt, null);
        }

        _rt ??= new RenderTexture((int)size.X, (int)size.Y, name: BufferName)
        {
            Filter = m_FilterMode,
            Wrap = TextureWrap.Clamp,
        };
    }

    private IEnumerator _CoUpdateTextureOnNextFrame()
    {
        yield return Wait.EndOfFrame;
        if (Exists(this))
        {
            _Release(releaseRT: false);
            Picture = _rt;
        }
    }

    private void _Release(bool releaseRT)
    {
        if (releaseRT)
        {
            Picture = null;
            Destroy(_rt);
            _rt = null;
        }

        _camera?.RemoveCommands(_buffer);
        _buffer = null;
        Destroy(_rtToRelease);
        _rtToRelease = null;
    }

    private static int NearestPowerOfTwo(int value)
    {
        var above = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(value, 1));
        return above - value <= value - above / 2 ? above : above / 2;
    }
}
