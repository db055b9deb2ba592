/*
 * Lights up to five star images according to the score messages of the server. It starts at one
 * star; ShowAlienSpaceship makes the panel visible, and Destroy ends the subscription.
 */
using PB;

namespace FleetClient;

/// <summary>Star rating for the damage done to an alien ship. The game server sends it during the battle.</summary>
public sealed class AlienSpaceshipPanel
{
    private const int MaxStars = 5;

    private readonly UIReference? rootRef;
    private readonly ImageCus?[] starImgs;
    /// <summary>
    /// -1 differs from the first rating, so SetStar(1) in the constructor isn't skipped.
    /// </summary>
    private int curStar = -1;

    public AlienSpaceshipPanel(UIReference? uiref)
    {
        rootRef = uiref;
        starImgs = [.. Enumerable.Range(1, MaxStars).Select(star => uiref.Find<ImageCus>($"StarLight{star}"))];
        AddOrRemoveListeners(isAdd: true);
        SetStar(1);
    }

    public void SetStar(int star)
    {
        if (star == curStar)
        {
            return;
        }

        curStar = star;
        // With star = 3, images 0 to 2 are filled and 3 and 4 emptied; a value above 5 fills all.
        for (var i = 0; i < MaxStars; i++)
        {
            starImgs[i]?.FillAmount = i < star ? 1f : 0f;
        }
    }

    public void ShowAlienSpaceship() => rootRef?.Owner.Active = true;

    public void Destroy() => AddOrRemoveListeners(isAdd: false);

    private void AddOrRemoveListeners(bool isAdd) => NetworkManager.Instance.Listen<S2CEventUpdateScore>(
        ProtoIdDefine.EVENT_UPDATE_SCORE, S2CEventUpdateScore, isAdd);

    private void S2CEventUpdateScore(S2CEventUpdateScore message) => SetStar(message.star);
}
