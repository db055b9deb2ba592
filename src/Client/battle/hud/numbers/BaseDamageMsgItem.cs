using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of damage numbers and texts such as "evaded". Appears above a ship when it is hit. Lifetimes use engine time,
/// not battle time. Pooled.
/// </summary>
public abstract class BaseDamageMsgItem : IPooledView
{
    /// <summary>Height above which a rising number no longer overlaps the ship, in HUD units.</summary>
    private const float ClearHeight = 60f;

    private static readonly Vector3 offsetAboveShip = new(0, 30, 0);

    /// <summary>Size of a number with three digits, in HUD units.</summary>
    private static readonly Vector2 room = new(56, 28);

    private TextCus? commonFont;
    private TextCus? restrictFont;
    private TextOutlineCus? textOutline;
    private bool isRestrict;

    /// <summary>Movement or fade animation. Created on first use and replayed for each hit.</summary>
    private Tween? motionTween;

    /// <summary>True once the lifetime is over. Every change raises <see cref="HUDEvents.NumberEnded"/>.</summary>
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
                DTNode = UIReference.Find<UiRect>("DTNodeRect");
                m_textContent = UIReference.Find<TextCus>("TextContent");
                commonFont = UIReference.Find<TextCus>("CommonFont");
                restrictFont = UIReference.Find<TextCus>("RestrictFont");
                textOutline = m_textContent?.GetComponent<TextOutlineCus>();
            }
        }
    }

    public UiRect? RootRTran => RootGO is { } root ? UiRect.Of(root) : null;

    public UIReference? UIReference { get; private set; }

    /// <summary>Animated child object. The root stays where the number started.</summary>
    public UiRect? DTNode { get; private set; }

    public int OwnerEI { get; private set; }

    /// <summary>The displayed damage, or the id of a text.</summary>
    public int ChangeValue { get; protected set; }

    /// <summary>Position of the hit relative to the ship, in world space.</summary>
    public Vector3 HitRelativePos { get; private set; }

    /// <summary>Remaining lifetime in seconds.</summary>
    public float LifeTime { get; protected set; }

    public DamageMsgEffectEnum DMsgTypeEnum { get; private set; } = DamageMsgEffectEnum.Common;

    protected TextCus? m_textContent { get; private set; }

    /// <summary>Font scale relative to an ordinary hit.</summary>
    protected virtual float Size => 1f;

    private Vector2 Middle => (RootRTran?.AnchoredPosition ?? default) + (DTNode?.AnchoredPosition ?? default);

    /// <summary>
    /// Starts the number at the position of the hit. If the target is not a ship, the previous position is kept.
    /// </summary>
    public void Init(
        int ownerId, DamageMsgEffectEnum damageMsgEffectEnum, int changeValue, Vector3 hitRelativePos, bool isRestrict)
    {
        LifeTime = InitBaseLifeTime();
        IsFinish = false;
        (OwnerEI, DMsgTypeEnum, ChangeValue) = (ownerId, damageMsgEffectEnum, changeValue);
        (HitRelativePos, this.isRestrict) = (hitRelativePos, isRestrict);
        RootGO?.Active = true;
        SetStartPosition();
        motionTween?.Pause();
        Begin();
    }

    /// <summary>Positions the number near the hit, with a random offset for some types.</summary>
    public void SetStartPosition()
    {
        if (EntityManager.Instance.Get(OwnerEI) is Spaceship ship)
        {
            var start = ship.Position + OffsetWorldPos();
            var position = BattleMathf.WorldToScreenPoint(start + HitRelativePos) - BattleMathf.WorldToScreenPoint(start)
                + OffsetBeginPos();
            RootRTran?.AnchoredPosition = new Vector2(position.X, position.Y);
        }
    }

    /// <summary>True if the two numbers overlap.</summary>
    public bool Overlaps(BaseDamageMsgItem other) => other.OwnerEI == OwnerEI && Overlaps(other.Middle);

    /// <param name="position">Centre of another element of about the same size, relative to the ship's anchor.</param>
    public bool Overlaps(Vector2 position) =>
        Vector2.Abs(Middle - position) is var offset && offset.X < room.X * Size && offset.Y < room.Y * Size;

    /// <summary>Offset from the hit in HUD units. May be random.</summary>
    public virtual Vector3 OffsetBeginPos() =>
        new(RandomBetween(-40, 40), RandomBetween(-40, 20), 0);

    /// <summary>Lifetime in seconds.</summary>
    public virtual float InitBaseLifeTime() => 0.5f;

    /// <summary>Offset from the ship's centre in world space.</summary>
    public virtual Vector3 OffsetWorldPos() => offsetAboveShip;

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

    /// <summary>Adds further damage to the number. Only some types support this.</summary>
    public virtual void ChangeDamageValue(long ownerId, int damageValue)
    {
    }

    public virtual void Destroy()
    {
        motionTween?.Kill();
        motionTween = null;
        IsFinish = false;
        EngineObject.Destroy(RootGO);
        RootGO = null;
        (OwnerEI, DMsgTypeEnum, ChangeValue, LifeTime) = (0, DamageMsgEffectEnum.Common, 0, 0);
        (HitRelativePos, isRestrict) = (default, false);
    }

    /// <summary>Writes the text and starts the animation.</summary>
    protected abstract void Begin();

    /// <summary>
    /// Creates the movement or fade animation; null for none. It must end in a state from which the next one can start.
    /// </summary>
    protected virtual Tween? CreateMotionTween() => null;

    protected void Move()
    {
        motionTween ??= CreateMotionTween()?.Keep();
        motionTween?.Replay();
    }

    /// <summary>Resets the colour after a fade.</summary>
    protected void ResetColor() => m_textContent?.Color = Color.White;

    /// <summary>
    /// Random number, both limits included. Must not use the battle's random numbers, as those decide the battle.
    /// </summary>
    protected static int RandomBetween(int min, int max) => Random.Shared.Next(min, max + 1);

    protected void WriteNumber() => m_textContent?.Write($"{ChangeValue}");

    /// <summary>Writes the value. Weapons that are strong against the ship's class use another font and outline.</summary>
    protected void WriteValue()
    {
        if (m_textContent is { } text && (isRestrict ? restrictFont : commonFont) is { } fontSource)
        {
            (text.Font, text.FontSize, text.IsBold) = (fontSource.Font, fontSource.FontSize * Size, fontSource.IsBold);
            textOutline?.OutlineColor = fontSource.GetComponent<TextOutlineCus>()?.OutlineColor ?? textOutline.OutlineColor;
        }

        ResetColor();
        WriteNumber();
    }

    /// <summary>
    /// Moves the number up for this frame, slower once it no longer overlaps the ship. Returns true from then on.
    /// </summary>
    protected bool MoveUp(float maxHeight)
    {
        if (DTNode is not { } node)
        {
            return false;
        }

        var height = node.AnchoredPosition.Y;
        height = MathF.Min(maxHeight, height + Clock.Delta * (height < ClearHeight ? 100f : 40f));
        node.AnchoredPosition = node.AnchoredPosition with { Y = height };
        return height >= ClearHeight;
    }
}
