namespace UITweening;

/// <summary>Which way a tweener goes; neither before it first played or snapped.</summary>
public enum UITweeningDirection
{
    Reverse = -1,
    Forward = 1,
}
