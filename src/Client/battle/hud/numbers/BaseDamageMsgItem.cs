using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A number, or a word, that tells over a ship what a hit has done, and goes after a moment of the engine's time. Its kind
/// says where it begins, how long it lives and how it moves. Kept in the pool of its kind and used again.
/// </summary>
public abstract class BaseDamageMsgItem : IPooledView
{
    /// <summary>Where a rising number is clear of the ship, in units of the HUD.</summary>
    private const float ClearHeight = 60f;

    private static readonly Vector3 OverShip = new(0, 30, 0);

    /// <summary>What a number of three digits needs for itself.</summary>
    private static readonly Vector2 Room = new(56, 28);

    private TextCus? commonFont;
    private TextCus? restrictFont;
    private TextOutlineCus? edge;
    private bool isRestrict;

    /// <summary>What moves or fades it: made when it is first needed, and played again for each hit.</summary>
    private Tween? motion;

    /// <summary>Its life is over. Announced with every change.</summary>
    public bool IsFinish
    {
        get;
        set
        {
            field = value;
            HUDEvents.NumberEnded.Raise(value, this);
        }
    }

    public SceneObject? RootGO
    {
        get;
        set
        {
            field = value;
            if (value is not null)
            {
                value.Name = GetType().Name;
                UIReference = value.GetComponent<UIReference>();
                DTNode = UIReference.Need<UiRect>("DTNodeRect");
                m_textContent = UIReference.Need<TextCus>("TextContent");
                commonFont = UIReference.Need<TextCus>("CommonFont");
                restrictFont = UIReference.Need<TextCus>("RestrictFont");
                edge = m_textContent?.GetComponent<TextOutlineCus>();
            }
        }
    }

    public UiRect? RootRTran => RootGO is { } root ? UiRect.Of(root) : null;

    public UIReference? UIReference { get; private set; }

    /// <summary>What moves; the root stays where the number began.</summary>
    public UiRect? DTNode { get; private set; }

    public int OwnerEI { get; private set; }

    /// <summary>What it shows.</summary>
    public int ChangeValue { get; protected set; }

    /// <summary>The way from the ship to the hit, in the world.</summary>
    public Vector3 HitRelativePos { get; private set; }

    /// <summary>Seconds left.</summary>
    public float LifeTime { get; protected set; }

    public DamageMsgEffectEnum DMsgTypeEnum { get; private set; } = DamageMsgEffectEnum.Common;

    protected TextCus? m_textContent { get; private set; }

    /// <summary>How large it is written, against an ordinary hit.</summary>
    protected virtual float Size => 1f;

    private Vector2 Middle => (RootRTran?.AnchoredPosition ?? default) + (DTNode?.AnchoredPosition ?? default);

    /// <summary>Shows it where the hit was. Over anything but a ship it stays where it was last.</summary>
    public void Init(
        int ownerEI, DamageMsgEffectEnum damageMsgEffectEnum, int changeValue, Vector3 hitRelativePos, bool isRestrict)
    {
        LifeTime = InitBaseLifeTime();
        IsFinish = false;
        (OwnerEI, DMsgTypeEnum, ChangeValue) = (ownerEI, damageMsgEffectEnum, changeValue);
        (HitRelativePos, this.isRestrict) = (hitRelativePos, isRestrict);
        RootGO?.Active = true;
        Place();
        motion?.Pause();
        Begin();
    }

    /// <summary>Puts it near the hit. Kinds that scatter lie elsewhere each time.</summary>
    public void Place()
    {
        if (EntityManager.Instance.Get(OwnerEI) is Spaceship ship)
        {
            var start = ship.Position + OffsetWorldPos();
            var place = BattleMathf.WorldToScreenPoint(start + HitRelativePos) - BattleMathf.WorldToScreenPoint(start)
                + OffsetBeginPos();
            RootRTran?.AnchoredPosition = new Vector2(place.X, place.Y);
        }
    }

    /// <summary>Whether one of the two would hide the other.</summary>
    public bool Covers(BaseDamageMsgItem other) => other.OwnerEI == OwnerEI && Covers(other.Middle);

    /// <param name="place">The middle of something of about the size of a number, from the anchor of the ship.</param>
    public bool Covers(Vector2 place) =>
        Vector2.Abs(Middle - place) is var way && way.X < Room.X * Size && way.Y < Room.Y * Size;

    /// <summary>How far from the hit it begins, in units of the HUD.</summary>
    public virtual Vector3 OffsetBeginPos() =>
        new(Scatter(-40, 40), Scatter(-40, 20), 0);

    /// <summary>Seconds.</summary>
    public virtual float InitBaseLifeTime() => 0.5f;

    /// <summary>How far from the middle of the ship it is measured, in the world.</summary>
    public virtual Vector3 OffsetWorldPos() => OverShip;

    public virtual void Update()
    {
        if (IsFinish)
        {
            return;
        }

        if (LifeTime <= 0)
        {
            IsFinish = true;
        }
        else
        {
            LifeTime -= Clock.Delta;
        }
    }

    /// <summary>More damage to the same ship; only for kinds that add up.</summary>
    public virtual void ChangeDamageValue(long ownerEI, int damageValue)
    {
    }

    public virtual void Destroy()
    {
        motion?.Kill();
        motion = null;
        IsFinish = false;
        EngineObject.Destroy(RootGO);
        RootGO = null;
        (OwnerEI, DMsgTypeEnum, ChangeValue, LifeTime) = (0, DamageMsgEffectEnum.Common, 0, 0);
        (HitRelativePos, isRestrict) = (default, false);
    }

    /// <summary>Writes what it tells, and starts moving.</summary>
    protected abstract void Begin();

    /// <summary>How it moves or fades, if it does; it ends where the next one may begin.</summary>
    protected virtual Tween? MakeMotion() => null;

    protected void Move()
    {
        motion ??= MakeMotion()?.Keep();
        motion?.Replay();
    }

    /// <summary>Undoes what a fade has left.</summary>
    protected void Whiten() => m_textContent?.Color = Color.White;

    /// <summary>
    /// Draws a place between two, both included. What is only seen leaves the numbers alone that decide battles.
    /// </summary>
    protected static int Scatter(int least, int most) => Random.Shared.Next(least, most + 1);

    protected void WriteNumber() => m_textContent?.Write($"{ChangeValue}");

    /// <summary>
    /// Writes the value. A hit by a weapon that the ship's class suffers from has a font and an edge of its own.
    /// </summary>
    protected void WriteValue()
    {
        if (m_textContent is { } text && (isRestrict ? restrictFont : commonFont) is { } model)
        {
            (text.Font, text.FontSize, text.IsBold) = (model.Font, model.FontSize * Size, model.IsBold);
            edge?.OutlineColor = model.GetComponent<TextOutlineCus>()?.OutlineColor ?? edge.OutlineColor;
        }

        Whiten();
        WriteNumber();
    }

    /// <summary>Moves up for this frame, slower once it is clear of the ship; answers whether it is.</summary>
    protected bool Rise(float top)
    {
        if (DTNode is not { } node)
        {
            return false;
        }

        var height = node.AnchoredPosition.Y;
        height = MathF.Min(top, height + Clock.Delta * (height < ClearHeight ? 100f : 40f));
        node.AnchoredPosition = node.AnchoredPosition with { Y = height };
        return height >= ClearHeight;
    }
}
