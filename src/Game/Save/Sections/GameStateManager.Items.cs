/*
 * Turns the player's items into a list of typed records and back. While saving, ItemRecords
 * chooses the items and KeepItem writes each one; while loading, KeepItems finds the item by type
 * and id and has the same KeepItem fill it. The skill branches travel in the same list as one
 * extra record. GemsInNormalPlay supplies gem counts and sockets for saving and is null while
 * loading. Blessings and sockets have their own helpers, and KeepBlessingOffer, which keeps a
 * separate key, shares the one for blessings.
 */
namespace Vorniks;

// Saves one record for each item that the player owns. Loading skips items that the game no longer has.
partial class GameStateManager
{
    const string ItemIdKey = "itemId", ItemTypeKey = "type";

    static void KeepItems(SaveFields save, string key)
    {
        if (save.IsSaving) save.Write(key, ItemRecords(save, new GemsInNormalPlay()));
        foreach (var record in save.Records(key))
        {
            var type = InventoryManager.GetItemTypeFromString(record[ItemTypeKey].AsString());
            // The skill record has no item id, so it must be recognised by its type before the
            // lookup.
            if (type == ItemType.Skill)
            {
                KeepSkillBranches(record, Inventory);
            }
            else if (Inventory.GetInventoryItemOfType(record[ItemIdKey].AsString(), type) is { } item)
            {
                // A record implies ownership. Equipment and artefacts also have a status that
                // KeepItem loads afterwards; gems and abilities have none, so for them this
                // assignment stands.
                item.IsUnlocked = true;
                KeepItem(record, item, gems: null);
            }
        }
    }

    static SaveWriter ItemRecords(SaveFields save, GemsInNormalPlay gems)
    {
        var list = save.BeginList();
        Add(Inventory.allUpgradableObjectsArray.Where(item => item.IsUnlocked));
        Add(Inventory.artefacts.Where(artefact => artefact.IsUnlocked));
        // Gems are chosen by the count from GemsInNormalPlay, not by their own stackSize. KeepItem
        // writes the same count, so no gem is saved with a stack of 0.
        Add(Inventory.gems.Where(gem => gems.StackOf(gem) > 0));
        list.Add(save.Record(Inventory, KeepSkillBranches));
        Add(Inventory.abilities);
        return list;

        void Add(IEnumerable<InventoryObject> items)
        {
            Action<SaveFields, InventoryObject> keep = (record, item) => KeepItem(record, item, gems);
            foreach (var item in items) list.Add(save.Record(item, keep));
        }
    }

    static void KeepSkillBranches(SaveFields record, InventoryManager inventory)
    {
        record.Write(ItemTypeKey, InventoryManager.GetItemStringTypeFromType(ItemType.Skill));
        record.KeepAll("skillPointsAssigned", inventory.skillPointsAssigned);
        record.KeepAll("mostSkillPointsLost", inventory.mostSkillPointsLost);
    }

    /// <param name="gems">Null while loading.</param>
    static void KeepItem(SaveFields record, InventoryObject item, GemsInNormalPlay? gems)
    {
        const string Level = "level", Status = "status", Duplicates = "duplicates";
        record.Write(ItemIdKey, item.ItemId);
        record.Write(ItemTypeKey, InventoryManager.GetItemStringTypeFromType(item.type));
        switch (item)
        {
            case UpgradableObject equipment:
                record.Need(Level, equipment, equipment.GetRealCurrentLevel(), (equipment, level) => equipment.currentLevel = level);
                record.Need(Status, item, item.IsUnlocked, (item, owned) => item.IsUnlocked = owned);
                record.Keep(Duplicates, ref equipment.duplicates);
                record.Keep("isLegendary", ref item.isLegendary);
                KeepBlessing(record, equipment);
                // While loading, gems is null and the item's own array is passed, so that
                // KeepSockets fills it in place.
                KeepSockets(record, "gems", gems?.SocketsOf(equipment) ?? equipment.gemsNormalMode);
                KeepSockets(record, "gemsChallengeMode", equipment.gemsChallengeMode);
                if (record.IsSaving) break;
                // The live sockets start as a copy of those for normal mode, which therefore must
                // be loaded first. Copying the elements keeps the two arrays separate.
                equipment.gemsNormalMode.CopyTo(equipment.gems);

                // Early saves mark the record of each item that is worn.
                if (record.Read<bool>("current")) Inventory.SetCurrentObject(equipment);
                break;
            case Artefact artefact:
                record.Need(Level, artefact, artefact.currentLevel, (artefact, level) => artefact.currentLevel = level);
                record.Need(Status, item, item.IsUnlocked, (item, owned) => item.IsUnlocked = owned);
                record.Write(Duplicates, artefact.duplicates);
                break;
            case Gem gem:
                // The 0 is only passed while loading, when the size comes from the record through
                // the setter.
                record.Need("stackSize", gem, gems?.StackOf(gem) ?? 0, (gem, size) => gem.stackSize = size);
                break;
            case Ability ability:
                record.Need("currentStackSize", ref ability.currentStackSize);
                record.Keep("chargeStartTime", ref ability.chargeStartTime);
                break;
        }
    }

    static void KeepBlessing(SaveFields record, UpgradableObject item)
    {
        var blessing = KeepBlessing(record, item.blessing);
        // Attached without a notification, since a loaded blessing is not news to the player.
        if (record.IsLoading) item.SetBlessing(blessing, sendNotification: false);
    }

    static Blessing? KeepBlessing(SaveFields record, Blessing? blessing)
    {
        // A blessing is saved as id, type and a global flag, and loading looks it up again by
        // these three. No blessing is saved as an empty id, the type Invalid and false.
        var (id, rarity) = (blessing?.id ?? "", blessing?.type ?? BlessingData.Type.Invalid);
        var isGlobal = blessing?.data.permanent ?? false;
        record.Keep("blessing_id", ref id, "");
        record.Keep("blessing_global", ref isGlobal);
        record.Keep("blessing_type", ref rarity, BlessingData.Type.Invalid);
        return record.IsSaving ? blessing : Blessing.Find(id, rarity, isGlobal);
    }

    // Written only while the player has not yet accepted or refused an offered blessing.
    static void KeepBlessingOffer(SaveFields save)
    {
        const string Key = "openBlessingOffers", Item = "item_id";
        if (save.IsSaving && Inventory.blessings.openOffer is { } open)
            save.WriteRecords(Key, [open], static (record, offer) =>
            {
                record.Write(Item, offer.item.ItemId);
                KeepBlessing(record, offer.Offered);
            });
        // The offer is restored only if both the item and the blessing are found; otherwise
        // openOffer stays as it is. Setting Offered makes the offer hold the blessing that was
        // looked up.
        foreach (var record in save.Records(Key))
            if (Inventory.GetInventoryEquipment(record.Read(Item, "")) is { } item && KeepBlessing(record, blessing: null) is { } offered)
                Inventory.blessings.openOffer = new(item, offered.type) { Offered = offered };
    }

    static void KeepSockets(SaveFields record, string key, Gem?[] sockets)
    {
        if (record.IsSaving)
        {
            // Sockets that are all empty get no key at all, and loading then leaves the array
            // untouched.
            if (GetGemSaveEntry(record, sockets) is { Count: > 0 } filled) record.Write(key, filled);
            return;
        }
        if (!record.Find(key).IsMap) return;
        foreach (var (slot, id) in record[key].AsMap())
        {
            // Checked before the array is indexed, so a bad slot number ends the loading of this
            // record with a clear message. Valid slots run from 0 to SocketCount - 1.
            if (slot.AsInt() is < 0 or >= UpgradableObject.SocketCount)
                throw new InvalidDataException($"No item has socket {slot.AsInt()}.");
            sockets[slot.AsInt()] = FindGem(id.AsString());
        }
    }

    static SaveWriter GetGemSaveEntry(SaveFields record, Gem?[] gemsToSave)
    {
        // Maps slot numbers to gem ids and leaves out empty slots: a single gem in the second
        // socket gives one entry with key 1. KeepSockets relies on the count being 0 if there are
        // no gems.
        var entry = record.BeginMap();
        for (var slot = 0; slot < gemsToSave.Length; slot++)
            if (gemsToSave[slot] is { } gem) entry.Add(slot, gem.ItemId);
        return entry;
    }
}
