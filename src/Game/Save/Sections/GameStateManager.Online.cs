namespace Vorniks;

// The state of the news, content packs and portraits, and the device that wrote the save.
partial class GameStateManager
{
    static void KeepNewsStatus(SaveFields save)
    {
        SaveFields.Guard(save.IsLoading ? "Failed to load news cache from save game: " : "Failed to save news cache into save game: ", () =>
        {
            // The states of news that are not in the feed are saved, too. Otherwise, a start without a connection would lose them, and
            // rewards could be claimed again.
            var states = save.IsLoading ? News.states : [.. News.news.Select(item => item.state), .. News.states];
            save.KeepList("news_itemStates", states, KeepNewsItemState);
        });
        save.Keep("news_tipDisplayed", ref News.tipDisplayed);
    }

    static void KeepNewsItemState(SaveFields record, NewsItemState state)
    {
        record.Need("id", ref state.id);
        record.Need("claimed", ref state.claimed);
        record.Need("visualized", ref state.visualized);
        record.Need("lastModified", ref state.lastModified);
    }

    static void KeepDLCStatus(SaveFields save) => save.Keep("dlc_lastToCDate", ref DLCManager.Instance.lastModified);

    static void KeepAvatarData(SaveFields save)
    {
        var avatars = Graphics.avatars;
        try
        {
            save.KeepList("portraits", save.IsLoading ? avatars.saveData : avatars.ComputeSaveData(), (record, portrait) =>
            {
                record.Need("id", ref portrait.id);
                record.Need("viewed", ref portrait.viewed);
            });
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[GameStateManager] Could not load avatar data: " + fault.Message);
        }
    }

    // Only cloud save reads these, to tell saves of this device from those of others.
    static void KeepDeviceData(SaveFields save)
    {
        save.Write("device_id", KestruneSDK.Instance.Ksdid);
        save.Write("device_name", KSDeviceInfo.DeviceModel);
    }
}
