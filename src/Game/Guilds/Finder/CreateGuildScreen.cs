namespace Vorniks;

/// <summary>The form that founds a guild, or changes the player's own.</summary>
public sealed partial class CreateGuildScreen : BaseGuildPopup
{
    TextInput guildName = null!, guildDescription = null!, levelRequirement = null!;
    Emblem emblem = null!;
    Radio openGuild = null!, privateGuild = null!;
    Button createButton = null!, saveButton = null!;
    BusyOverlay busy = null!;

    string chosenShield = GuildResources.defaultShield, chosenBanner = GuildResources.defaultBanner;
    Guild? guildToEdit;
    Action? onEditDone;
    int createPrice;
    Routine? request;

    // Also true while the back end has not answered an earlier deal, such as a founding whose form has been closed. Otherwise the player
    // could found a second guild, and pay for both.
    bool IsWaiting => request is { IsDone: false } || Guilds.HasOpenDeal;

    /// <param name="guild">The guild to edit; null to found a new one.</param>
    public static CreateGuildScreen Spawn(Guild? guild, Action? onEditDone)
    {
        var form = Open<CreateGuildScreen>();
        (form.guildToEdit, form.onEditDone) = (guild, onEditDone);
        if (guild != null) form.Populate(guild);
        form.ShowEmblem();
        return form;
    }

    public void OnStartShieldPick()
    {
        Sound.PlayInterfaceTapSound();
        GuildShieldPicker.Spawn(chosenShield, (id, sprite) => (chosenShield, emblem.Shield.Sprite) = (id, sprite));
    }

    public void OnStartBannerPick()
    {
        Sound.PlayInterfaceTapSound();
        GuildBannerPicker.Spawn(chosenBanner, (id, sprite) => (chosenBanner, emblem.Banner.Sprite) = (id, sprite));
    }

    public void OnGuildDescriptionEdited() => guildDescription.Text = BadWordFilter.ReplaceAll(guildDescription.Text);

    public void OnAction()
    {
        if (IsWaiting) return;
        Sound.PlayInterfaceTapSound();
        var name = guildName.Text;
        if (BadWordFilter.ReplaceAll(name) != name) Scene.ShowInfo("GUILD_ERROR_NAUGHTY_TITLE", "GUILD_ERROR_NAUGHTY");
        else if (string.IsNullOrWhiteSpace(name)) Scene.ShowInfo("GUILD_ERROR_TITLE", "GUILD_ERROR_NO_NAME");
        else Commit();
    }

    protected override void SetUp()
    {
        createPrice = GuildManager.CreationPrice;
        createButton.Price!.Value = createPrice;
    }

    protected override void OnFrame(float seconds)
    {
        busy.Active = IsWaiting;
        createButton.Price!.Affordable = createPrice <= Inventory.totalCredits;
    }

    void Populate(Guild guild)
    {
        window.Title.Key = "GUILD_INFO_EDIT_TITLE";
        guildName.Text = guild.name;
        guildName.Interactable = false;
        guildName.Opacity = .6f;
        guildDescription.Text = guild.description;
        levelRequirement.Text = guild.levelRequirement.ToString();
        (guild.privacy == Guild.Privacy.Open ? openGuild : privateGuild).IsOn = true;
        (chosenBanner, chosenShield) = (guild.bannerId, guild.shieldId);
        (createButton.Active, saveButton.Active) = (false, true);
    }

    void ShowEmblem() => emblem.Show(chosenBanner, chosenShield);

    // GuildManager runs the requests, so that the player pays for a new guild even if the form has been closed in the meantime.
    void Commit()
    {
        OnGuildDescriptionEdited();
        if (levelRequirement.Text == "") levelRequirement.Text = "0";
        var data = new GuildData(
            guildName.Text, guildDescription.Text, privateGuild.IsOn, int.Parse(levelRequirement.Text), chosenBanner, chosenShield);

        if (guildToEdit != null) request = Guilds.StartRoutine(Guilds.UpdateGuild(guildToEdit, data, OnGuildEdited));
        else if (createPrice <= Inventory.totalCredits)
            request = Guilds.StartRoutine(Guilds.CreateGuild(data, OnGuildCreated));
        else Scene.OfferCredits(VisitStore);
    }

    void OnGuildEdited()
    {
        GuildHudStack.ClearAllPopups();
        onEditDone?.Invoke();
    }

    void OnGuildCreated(Guild guild)
    {
        GuildManager.PayForFounding(createPrice);
        Sound.PlayPurchaseWithCreditsSound();
        Saves.SaveToFile(false);
        GuildHudStack.ClearAllPopups();
        GuildScreen.Spawn(guild);
    }

    // The guild screen is closed first, because it would cover the store.
    static void VisitStore()
    {
        GuildHudStack.CloseAll();
        Scene.inventoryScreen.ShowCredits("mainStore");
    }
}
