/*
 * Keeps a ship's contacts and finds them by the id of the other collider. A contact is disabled
 * when the ships part and enabled again when Add sees the same collider; only Clear drops it.
 * Update also runs for disabled contacts, as they still have to end their sparks.
 */
using System.Numerics;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient;

/// <summary>
/// Contacts of a ship, one for each collider. Kept after the ships have separated, so that ships that scrape along each
/// other don't cause a new collision each time.
/// </summary>
public sealed class RigidbodyRepeatDamageComp(Spaceship ownerSP)
{
    private const float ScratchEffectScale = 2f;

    /// <summary>
    /// Holds the same items as the dictionary, so Add and Clear must change both together.
    /// </summary>
    private readonly List<RigidbodyRepeatDamageItem> contacts = new(10);
    private readonly Dictionary<int, RigidbodyRepeatDamageItem> contactsByEntityId = [];

    public void Add(CollisionMC ownCollider, CollisionMC other, Vector3 pos)
    {
        if (!contactsByEntityId.TryGetValue(other.m_entityId, out var contact))
        {
            contact = new RigidbodyRepeatDamageItem(ownerSP, ownCollider, other, pos);
            contacts.Add(contact);
            contactsByEntityId.Add(other.m_entityId, contact);
        }
        else if (!contact.IsEnable)
        {
            // Enabling has to come first. SetCollisionPos restarts the spark timer, and ShowSparks
            // does nothing while that runs, so in the reverse order a contact whose effect is gone
            // would stay without sparks.
            contact.IsEnable = true;
            contact.SetCollisionPos(pos);
        }
        else
        {
            return;
        }

        if (ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            WorldCoordPECManager.Instance.Play(
                true, ResDefine.RN_SP_Collision_ShipScratch_01_Pre, BattleMisc, ScratchEffectScale, "", true, false, pos);
        }
    }

    public RigidbodyRepeatDamageItem? Find(CollisionMC other) => contactsByEntityId.GetValueOrDefault(other.m_entityId);

    public bool HasContact()
    {
        foreach (var contact in contacts)
        {
            if (contact.IsEnable)
            {
                return true;
            }
        }

        return false;
    }

    public void Update()
    {
        foreach (var contact in contacts)
        {
            contact.Update();
        }
    }

    public void Clear()
    {
        // Gives back each contact's timers and effect, so it must run before the list is emptied.
        contacts.ForEach(static contact => contact.Destroy());
        contacts.Clear();
        contactsByEntityId.Clear();
    }
}
