using engine.core.actionProcessor;
using engine.core.managers.collections;
using engine.core.managers.compensations;
using engine.core.managers.gamepromomanager;
using engine.core.managers.gift;
using engine.core.managers.location;
using engine.core.managers.unions;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.news.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.taskevents.controller;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.managers;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>Does what players do, in no sensible order, through the same doors as the tools and tooltips.</summary>
public sealed class RandomPlayer(Random random)
{
    private static readonly string[] Plants = ["wheat", "wheat", "carrot", "corn", "tomato", "strawberry", "pumpkin"];
    private static readonly string[] Things =
    [
        "garden_bed", "garden_bed", "chicken", "chicken_baby", "cow_baby", "cow", "apple_tree", "fence_1", "road_1", "flower_bed_1", "bench", "fountain", "pond",
        "kennel", "kennel", "hutch", "dog_shaggy", "dog_short", "cat", "rabbit_lop", "flower_arch", "picnic_table", "deck_chair", "wishing_well", .. TriedContent.Names,
    ];
    private static readonly string[] Hurries =
    [
        Command.SPEED_UP_BY_PREMIUM_CURRENCY, Command.SPEED_UP_BY_SPEED_MIXTURE, LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2,
    ];
    private static readonly string[] Talking = [Command.START_DIALOG, Command.COMPLETE_DIALOG];
    private static readonly string[] Goods = ["product_chicken_feed", "product_cow_feed", "water", "speed_mixture", "key_fountain", "key_pond", "product_pet_food", "male_cap", "female_cap", "male_sandals", "found_gem"];

    private static readonly string[] Clans = ["bakers", "geese", "fiddle", "nobody"];

    private static readonly string[] Triggers = ["hud", "level_up", "daily_gift", "nothing"];

    private static readonly int[] Places = [0, 0, 2, 2, 2, 4, 99];

    public const string Talk = "dialog_first_morning";

    public Dictionary<string, int> Done { get; } = [];

    private static ActionsQueue Queue => GameActionProcessor.instance.actionsQueue;

    public void Act(PlayedFarm farm)
    {
        if (farm.Processor.isHeld) return; // on the way he only sees the loading screen
        var player = farm.Farm.Manager.userManager.player;
        if (farm.Farm.Manager.levelUpManager.isInProcess)
            done("level up", () => Queue.enqueueAction(Command.LEVEL_UP, new URLVariables("level", $"{player.level}") { ["withAdsGold"] = "false" }));
        if (farm.IsVisiting)
        {
            if (random.Next(3) == 0) done("come home", () => sail(farm.Farm.Manager, null, player));
            return;
        }
        var objects = farm.Farm.World.objects.objects.Values.Where(obj => !obj.inProcessRemoving).ToList();
        if (random.Next(farm.Farm.Manager.places.inHomeLocation ? 60 : 25) == 0)
        {
            done("travel", () => travel(farm.Farm.Manager));
            return;
        }
        if (random.Next(20) == 0)
        {
            done("cargo", () => load(farm.Farm.Manager));
            return;
        }
        if (random.Next(8) == 0 && pick(objects.Where(obj => obj is FactoryDraftsman or ExchangePostBase or PresentFactory)) is { } house)
        {
            visit(house);
            return;
        }
        if (random.Next(8) == 0 && farm.Farm.Manager.places.inHomeLocation)
        {
            trade(objects);
            return;
        }
        if (random.Next(6) == 0 && pick(objects.OfType<FactoryBase>().Where(factory => factory is not FactoryDraftsman)) is { } factory)
        {
            craft(factory);
            return;
        }
        if (random.Next(12) == 0 && pick(objects.OfType<FactoryHelperBase>()) is { } helper)
        {
            lead(helper, objects);
            return;
        }
        if (random.Next(10) == 0 && pick(objects.Where(obj => obj is PetAnimalBase or PetHouseBase)) is { } friend)
        {
            keepCompany(friend, objects);
            return;
        }
        if (random.Next(40) == 0)
        {
            dress();
            return;
        }
        if (random.Next(15) == 0)
        {
            meetNeighbours(farm);
            return;
        }
        if (random.Next(15) == 0)
        {
            beInAClan(farm.Farm.Manager.unionManager!, farm.Farm.Manager.userManager.player);
            farm.Settle(); // a wheel turns until the clan has spoken
            return;
        }
        if (random.Next(40) == 0)
        {
            watch(farm);
            return;
        }
        if (random.Next(60) == 0)
        {
            chat(farm.Farm.Manager.chatManager!);
            return;
        }
        if (random.Next(40) == 0 && pick(farm.Farm.Manager.storageManager.itemsStored.Values.Where(entry => entry.itemMeta is { isBuff: true })) is { itemMeta: { } potion })
        {
            done("use a little helper", () => farm.Farm.Manager.buffManager!.tryBuffActivate(potion));
            return;
        }
        switch (random.Next(100))
        {
            case < 22:
                if (pick(objects.OfType<GardenBedBase>().Where(bed => bed.isWait)) is { } bed)
                    done("plant", () => bed.seedPlant(ObjectManager.getMetaByName(pick(Plants)!)!));
                break;
            case < 55:
                if (pick(objects.OfType<FarmObjectBase>().Where(obj => obj is not WildObjectBase { isBeingRemovedByFactory: not null })) is { } grown)
                    done("tap " + grown.meta.superClass, () => grown.executeSmartAction(random.Next(4) == 0 ? new() { ["force_all"] = true } : null));
                break;
            case < 65:
                if (pick(objects.Where(obj => obj.canBeMovedByTool)) is { } moved)
                    done("move", () => move(farm, moved));
                break;
            case < 68:
                if (pick(objects.Where(obj => obj.canSell)) is { } sold)
                    done("sell", () => command(Command.SELL, sold));
                break;
            case < 71:
                if (pick(objects.Where(obj => obj.canBeSendToShedByTool)) is { } stored)
                    done("store", () => command(Command.ADD_ITEM_TO_SHED, stored));
                break;
            case < 80:
                done("buy", () => place(farm, pick(Things)!));
                break;
            case < 84:
                if (pick(farm.Farm.Manager.shedManager!.itemsStored.Values) is { } kept)
                    done("unpack", () => place(farm, kept.itemMeta!.itemName));
                break;
            case < 85:
                if (pick(farm.Farm.Manager.storageManager.itemsStored.Values.Where(entry => entry.itemMeta?.openOnLocations != null)) is { } box)
                    done("open a box", () => farm.Farm.Manager.storageManager.openResourceBox(box.itemMeta!));
                break;
            case < 88:
                done("buy goods", () => Queue.enqueueAction(Command.CREATE, new URLVariables("className", pick(Goods)!) { ["quantity"] = $"{random.Next(1, 5)}" }));
                break;
            case < 91:
                if (pick(objects.OfType<FarmObjectBase>().Where(obj => obj.millisecondsToFinish > 0)) is { } slow)
                    done("hurry", () => command(pick(Hurries)!, slow));
                break;
            case < 94:
                if (pick(objects.OfType<BuildingBase>()) is { } building)
                    done("build", () => build(building));
                break;
            case < 95 when random.Next(4) == 0 && pick(OrderManager.instance.ordersData.Where(order => !order.isEmpty && !order.isDeclined)) is { } order:
                done(order.isReady ? "fill an order" : "throw an order away", () => Queue.enqueueAction(
                    order.isReady ? LarkmoorCommand.COMPLETE_ORDER : LarkmoorCommand.DECLINE_ORDER, new URLVariables("orderNumber", $"{order.id}")));
                break;
            case < 95 when random.Next(3) > 0 && pick(farm.Farm.Manager.taskManager!.activeTasks.Values.Where(task => task.isActiveTask)) is { } quest:
                if (quest.canCompleteTask) done("finish a quest", () => quest.completeQuest());
                else done("pay for a goal", () => quest.unlockGoal(random.Next(2)));
                break;
            case < 95:
                done("look away", farm.Processor.onAplicationQuit);
                break;
            case < 96 when random.Next(3) == 0:
                done("load anew", farm.Reload);
                break;
            case < 96:
                done("new day", farm.Farm.Manager.userManager.refreshDayData);
                break;
            case < 97:
                done("talk", () => Queue.enqueueAction(pick(Talking)!, new URLVariables("itemID", $"{ObjectManager.getMetaByName(Talk)!.id}") { ["withSync"] = "False" }));
                break;
            case < 98 when random.Next(3) > 0 && pick(LarkmoorTaskEventManager.instance.taskEvents.Values.Where(it => it.isActive || it.isWaitToStart || it.isWaitForFinish)) is { } campaign:
                int offer = random.Next(3);
                if (!campaign.isActive) done(campaign.isWaitToStart ? "begin a campaign" : "end a campaign", campaign.onClosePromoWindow);
                else if (LarkmoorTaskEventManager.instance.additionTimeCost(offer) is { isEnoughForApply: true }) done("buy time", () => campaign.addTimeToEvent(offer));
                break;
            case < 98:
                var reminders = farm.Farm.Manager.notificationsManager;
                done("reminder", () => reminders.setEnabledNotificationByType(pick(reminders.getNotificationsSettingsData())!.notificationKey, random.Next(2) == 0));
                break;
            case < 99 when random.Next(4) == 0:
                done("differ", () => differ(farm));
                break;
            default:
                done("wait", () => farm.Wait(TimeSpan.FromSeconds(Math.Pow(10, random.NextDouble() * 4))));
                break;
        }
    }

    private void meetNeighbours(PlayedFarm farm)
    {
        var (neighbours, gifts, barn) = (LarkmoorNeighborsManager.instance, LarkmoorGiftManager.instance, farm.Farm.Manager.storageManager);
        var friend = pick(neighbours.realNeighbours);
        var goods = pick(barn.itemsStored.Values.Where(entry => entry.itemMeta is { giftFromBarn: true }))?.itemMeta;
        switch (random.Next(10))
        {
            case < 2 when friend != null && pick(gifts.giftsData) is > 0 and var id && ObjectManager.getMetaById(id) is { } present && gifts.canSendFreeGiftErrorMessage(present) == null:
                done("give", () => gifts.sendFreeGiftToUser(present, [friend.farmID], false));
                break;
            case < 4 when pick(gifts.sortedFreeGifts.Concat(gifts.sortedPostGifts)) is { } gift && !gifts.needsGiftInReturn(GiftManager.senderOf(gift)):
                done("take", () => gifts.onAcceptGift(gift.id));
                break;
            case < 5:
                done("take all", random.Next(2) == 0 ? gifts.onAcceptGiftAll : gifts.onAcceptPostAll);
                break;
            case < 6 when friend != null && goods != null:
                done("post", () => gifts.sendGiftFromBarn(goods, friend, random.Next(1, 3)));
                break;
            case < 7 when goods != null:
                done("wish", () => gifts.addWishItem(goods, random.Next(4)));
                break;
            case < 8:
                done("wish no more", () => gifts.deleteWishItem(random.Next(4)));
                break;
            case < 9 when neighbours.canAddNeighbour && $"{random.Next(101, 141)}" is var number && GameUser.getByShortIdOrReturnNull(number) is null or { isNotNeighbour: true }:
                done("ask to be neighbours", () => neighbours.sendNeighbourhoodRequest(number));
                break;
            case < 9 when pick(NewsManager.instance.getNewsData()) is { } news:
                done("read the news", () => NewsManager.instance.readNews(news.newsItem.id, false, null));
                break;
            default:
                if (neighbours.canBuyNeighborsSlots) done("make room", neighbours.buyNeighborsSlot);
                else if (pick(neighbours.incomingRequests) is { } asking) done("answer a neighbour", () => neighbours.acceptNeighbourhoodRequest(asking.shortID!));
                else if (friend != null && random.Next(3) == 0) done("leave a neighbour", () => neighbours.removeNeighbour(friend.shortID!));
                else done("ask for a feather", static () => LarkmoorTaskHelper.askFriends("product_feather"));
                break;
        }
    }

    private void beInAClan(UnionManager clans, GameUser player)
    {
        var member = pick(player.union?.unionActiveUsers.Where(user => !user.isPlayer) ?? []);
        var asking = pick(player.union?.unionCandidatesUsers ?? []);
        switch (random.Next(12))
        {
            case < 3 when !player.hasUnion:
                done("found a clan", () => Queue.enqueueAction(Command.CREATE_UNION, likeness()));
                break;
            case < 6 when !player.hasUnion:
                done("join a clan", () => clans.sendConnect("somebody", pick(Clans)!, random.Next(2) == 0));
                break;
            case < 6:
                if (pick(clans.unionBuffsData.Values) is { } skill) done("give the clan a point", () => clans.unionBuffInvest(skill, random.Next(3) == 0, []));
                break;
            case < 7 when asking != null && random.Next(2) == 0:
                done("vote", () => clans.unionProcessUserLike(asking, random.Next(2) == 0));
                break;
            case < 7 when asking != null:
                done("let in", () => clans.unionProcessPendingUser(asking, random.Next(3) > 0));
                break;
            case < 8 when member != null && pick(LarkmoorGiftManager.instance.giftsData) is > 0 and var id && ObjectManager.getMetaById(id) is { } present
                && LarkmoorGiftManager.instance.canSendFreeGiftErrorMessage(present) == null:
                done("give to the clan", () => LarkmoorGiftManager.instance.sendFreeGiftToUser(present, [member.farmID], true));
                break;
            case < 9:
                done("invite", () => clans.sendInviteToUnion($"{random.Next(101, 141)}", true));
                break;
            case < 10 when player.hasUnion:
                done("other points for the clan", clans.unionBuffPointsRefresh);
                break;
            case < 11 when player.isUnionOwner:
                if (random.Next(2) == 0) done("change the clan", () => Queue.enqueueAction(Command.UPDATE_UNION, likeness()));
                else if (member != null) done("change a role", () => clans.changeUnionMemberRole(member.farmID, (UnionUserStatus)random.Next(1, 4)));
                break;
            case < 11 when pick(clans.unionsRequests.Values) is { } asked:
                done("ask no longer", () => clans.cancelUnionRequest(asked));
                break;
            default:
                if (player.hasUnion && random.Next(3) == 0) done("leave the clan", () => Queue.enqueueAction(Command.LEAVE_UNION));
                else done("be left alone", () => clans.changeUnionInvitationStatus(random.Next(2) == 0));
                break;
        }
    }

    private URLVariables likeness() => new("union_name", $"Clan {random.Next(5)}")
    {
        ["union_description"] = "",
        ["union_level"] = "8",
        ["union_type"] = $"{random.Next(2)}",
        ["union_priority_language"] = $"{random.Next(4)}",
        ["union_frame"] = $"{random.Next(5)}",
        ["union_background"] = "0",
        ["union_picture"] = "1",
    };


    private void chat(ChatManager chat)
    {
        switch (random.Next(4))
        {
            case 0: done("read somebody no more", () => chat.blockUser($"{random.Next(101, 141)}")); break;
            case 1 when pick(chat.blockedUsers) is { } user: done("read him again", () => chat.unblockUsers(user.farmID)); break;
            case 2: done("talk elsewhere", () => chat.changeDefaultChatSettings("International", "Coast")); break;
            case 3 when pick(chat.stickersConfigData.Where(sticker => !sticker.isUsable)) is { } sticker: done("buy a sticker", () => chat.buySticker(sticker)); break;
        }
    }

    private void watch(PlayedFarm farm)
    {
        if (random.Next(3) == 0)
        {
            var chests = farm.Farm.Manager.timeRewardManager!;
            if (pick(chests.checkpoints?.Keys ?? Enumerable.Empty<string>()) is { } chest) done("open a chest", () => chests.getReward(chest));
            done("take what is owed", CompensationsManager.instance.onGiveRewards);
            done("look at another game", () => GamePromoManager.instance.receivePromoReward(new($",{random.Next(3)},Elsewhere,true,{random.Next(3)},,,,false,1,,".Split(','))));
            return;
        }
        var films = farm.Farm.Manager.rewardedVideoManager;
        if (random.Next(2) == 0) done("take what a film pays", films.rewardsController.onRewardAccept);
        else if (films.nowGtNextViewTime)
            done("film", () => Queue.enqueueAction(Command.REGISTER_AD_VIEW, new URLVariables("trigger", pick(Triggers)!) { ["success"] = random.Next(5) == 0 ? "0" : "1" }));
    }

    private T? pick<T>(IEnumerable<T> from) => from.ToList() is { Count: > 0 } all ? all[random.Next(all.Count)] : default;

    private void done(string name, Action act)
    {
        Done[name] = Done.GetValueOrDefault(name) + 1;
        act();
    }

    private static void command(string name, ObjectBase obj) =>
        Queue.enqueueActionWithObject(name, new URLVariables("itemID", $"{obj.objectDBID}") { ["className"] = obj.itemName }, obj);

    private void load(LarkmoorGameManager game)
    {
        if (random.Next(2) == 0 && pick(game.boatManager.itemsStored.Values) is { } aboard)
            game.boatManager.removeItemsFromBoat(new() { [aboard.itemID] = random.Next((int)aboard.quantity) + 1 });
        else if (pick(game.storageManager.itemsStored.Values.Where(entry => entry.itemMeta is { canTrip: true })) is { } goods)
            game.boatManager.addItemsToBoat(new() { [goods.itemID] = random.Next(5) + 1 });
        if (random.Next(3) == 0)
            game.places.changeUserCombo($"{1 + 2 * random.Next(3)}");
    }

    /// <summary>To a neighbour, to the island, home, somewhere that is too far, or to where he is.</summary>
    private void travel(LarkmoorGameManager game)
    {
        if (random.Next(4) == 0 && pick(LarkmoorNeighborsManager.instance.realNeighbours) is { } friend)
            sail(game, GameLocations.HOME, friend);
        else
            sail(game, GameLocations.getLocationById(pick(Places)), game.userManager.player, random.Next(3) == 0 ? provisions(game) : null);
    }

    /// <summary>Perhaps enough.</summary>
    private Dictionary<int, int> provisions(LarkmoorGameManager game) => game.storageManager.itemsStored.Values.Where(entry => entry is { quantity: > 0, itemMeta.isFood: true })
        .ToDictionary(entry => entry.itemID, entry => random.Next((int)Math.Min(entry.quantity, 9)) + 1);

    private static void sail(LarkmoorGameManager game, Location? where, GameUser whose, Dictionary<int, int>? food = null)
    {
        game.places.choose(where, whose);
        game.places.onLoaderFarmFriendsWndCompleted(new() { ["foodData"] = food });
    }

    private void craft(FactoryBase factory)
    {
        var slot = pick(factory.items);
        switch (random.Next(10))
        {
            case 0: done("buy a place", factory.improve); break;
            case 1 when slot != null: done("call off", () => factory.removeFromQueue(slot, null, null)); break;
            case 2 when slot != null: done("hurry a product", () => factory.speedUpByPremium(slot)); break;
            case < 6 when slot != null: done("collect", () => factory.collectProduct(slot, null)); break;
            default:
                done("make", () => factory.startCreateProduct(ObjectManager.getMetaByName(pick(factory.meta.craftItems)!.asText())!, [new DropParams()]));
                break;
        }
    }

    private void visit(ObjectBase house)
    {
        switch (house)
        {
            case FactoryDraftsman { singleItem: { isFinished: true } found } office: done("hear what was found out", () => office.collectProduct(found, null)); break;
            case FactoryDraftsman { singleItem: { } thought } office when random.Next(3) == 0: done("hurry a thought", () => office.speedUpByPremium(thought)); break;
            case FactoryDraftsman { singleItem: null, canBuild: true } office when random.Next(6) == 0: done("give a thinker room", office.completeBuild); break;
            case FactoryDraftsman office:
                if (pick(office.factoryCraftItemsData) is { } question) done("ask a question", () => office.startCreateProduct(question.itemMeta!, []));
                break;
            case ExchangePostBase { canBuild: true } post when random.Next(8) == 0: done("larger stall", post.completeBuild); break;
            case ExchangePostBase post:
                if (pick(post.factoryCraftItemsData) is { } offer && offer.factoryLevel <= offer.currentLevel) done("exchange", () => post.onBuyComplete(offer.itemMeta!.id, null, null));
                break;
            default: done("take a present", () => command(Command.PICK, house)); break;
        }
    }

    private void keepCompany(ObjectBase friend, List<ObjectBase> objects)
    {
        switch (friend)
        {
            case PetHouseBase house: done("fill a bowl", () => house.onAddFoodAction()); break;
            case PetAnimalBase { isHUNGRY: false } pet when random.Next(3) == 0: done("hurry a pet", () => command(pick(Hurries)!, pet)); break;
            case PetAnimalBase { petEnergy: > 0 } pet when random.Next(2) == 0: done("let a pet dig", () => pick(objects.OfType<WildObjectBase>())?.petPick(pet)); break;
            default: done("feed a pet", () => friend.executeSmartAction()); break;
        }
    }

    private void dress()
    {
        var wardrobe = AvatarCustomizationManager.instance;
        if (random.Next(4) == 0) done("change", () => wardrobe.setAvatarGender(wardrobe.avatarIsMale ? AvatarCustomizationManager.AvatarGenderType.FEMALE : AvatarCustomizationManager.AvatarGenderType.MALE));
        else if (pick(wardrobe.getTabData()) is { tabText: { } tab } && pick(wardrobe.getItemsData(tab).Where(id => wardrobe.hasAvatarItem(ObjectManager.getMetaById(id)))) is > 0 and var piece)
            done("dress", () => wardrobe.setCurrentAvatarItem(ObjectManager.getMetaById(piece)));
    }

    /// <summary>With whoever lies at a pier. Then he looks what pirates have left.</summary>
    private void trade(List<ObjectBase> objects)
    {
        var ships = ShipmentManager.instance;
        bool flip = random.Next(2) == 0;
        if (pick(objects.Where(obj => obj is PirateGroundChestBase or PirateWaterChestBase)) is { } chest && random.Next(3) == 0)
        {
            if (chest is PirateGroundChestBase { canBuild: true } full && flip) done("open a chest", full.completeBuild);
            else done("tap a chest", () => chest.executeSmartAction());
            return;
        }
        if (random.Next(4) == 0)
        {
            done("take what was in a chest", () => ships.getPirateChestReward([]));
            return;
        }
        switch (pick(ships.orders))
        {
            case null: break;
            case { isCompleted: true } pause: done("hurry a ship", () => ships.speedUpCompletedShipmentOrder(pause, flip)); break;
            case { isDeclined: true } pause: done("call a ship back", () => ships.speedUpDeclinedShipmentOrder(pause, flip)); break;
            case var order when ships.canCompleteOrder(order, false): done("load a ship", () => ships.completeOrder(order, null)); break;
            case var order when random.Next(5) == 0:
                if (flip) done("send a ship away for coins", () => ships.declineOrderByCoins(order));
                else done("send a ship away for friendship", () => ships.declineOrderByLoyalty(order));
                break;
            case var order: done("ask a ship to stay", () => ships.prolongateOrder(order, flip ? ShipmentManager.SPEED_UP_BUTTON : ShipmentManager.SPEED_UP_FOR_VIDEO_BUTTON)); break;
        }
    }

    private void lead(FactoryHelperBase helper, List<ObjectBase> objects)
    {
        switch (random.Next(10))
        {
            case 0: done("call a helper off", helper.resetRemovingObject); break;
            case 1: done("empty a helper's barn", () => helper.takeAllFromBarn([])); break;
            case 2 when pick(helper.barnData) is { } piece: done("take what is alike", () => helper.takeAllOfType(piece.itemID, null)); break;
            case 3: done("take one piece", () => helper.removeFromBarn(random.Next(4), null)); break;
            case 4 when helper.canBuild: done("better a helper's home", helper.completeBuild); break;
            default: done("show a helper a tree", () => helper.startRemoveWildObject(pick(objects.OfType<WildObjectBase>()))); break;
        }
    }

    private void build(BuildingBase building)
    {
        if (building is FactoryDraftsman) return;
        switch (random.Next(7))
        {
            case 0 when building.canSell: building.removeBuild(); break;
            case 6 when pick(building.customizeSkins ?? []) is { } skin: building.buyCustomizeSkin(new(skin)); break;
            case 1: building.changeCustomizeSkin(random.Next(4)); break;
            case < 4 when building is PickDecorBase: building.executeSmartAction(); break;
            case var _ when building.canBuild: building.completeBuild(); break;
        }
    }

    /// <summary>Whatever the reason, what the server says counts.</summary>
    private void differ(PlayedFarm farm)
    {
        farm.Settle();
        if (farm.IsOver) return;
        farm.Server.Differ(random, () =>
        {
            farm.Farm.Manager.userManager.refreshDayData();
            farm.Settle();
        });
    }

    /// <summary>To a free place near its own, as a hand that lets go only where it may.</summary>
    private void move(PlayedFarm farm, ObjectBase obj)
    {
        obj.savePositionState();
        if (random.Next(3) == 0 && obj.canRotate) obj.rotate();
        for (int i = 0; i < 20; i++)
        {
            int x = obj.x + random.Next(-15, 16), y = obj.y + random.Next(-15, 16);
            if (!farm.Farm.World.map.canPlaceObject(obj, x, y, obj.fieldWidth, obj.fieldHeight)) continue;
            obj.setPosition(x, y, 0);
            MoveCommand.enqueue(obj);
            return;
        }
        obj.restorePositionState();
    }

    private void place(PlayedFarm farm, string itemName)
    {
        var meta = ObjectManager.getMetaByName(itemName)!;
        bool isInShed = farm.Farm.Manager.shedManager!.hasObjectInShed(meta);
        string create = isInShed ? Command.RECEIVE_ITEM_FROM_SHED : random.Next(3) == 0 && meta.dropRoot().has(Command.CREATE_BY_VIDEO) ? Command.CREATE_BY_VIDEO : Command.CREATE;
        if (!isInShed && !GameContext.gameShopUtils.isEnoughToBuy(meta, create)) return;
        var ghost = ObjectManager.createNewObjectBase(meta.id);
        for (int i = 0; i < 100; i++)
        {
            int x = random.Next(-10, 120), y = random.Next(-30, 90), rotation = ghost.canRotate ? random.Next(4) * 90 : 0;
            ghost.loadPosition(rotation, x, y, 0, 1);
            if (!farm.Farm.World.map.canPlaceObject(ghost, x, y, ghost.fieldWidth, ghost.fieldHeight)) continue;
            var copy = ObjectCopies.makeOf(ghost);
            farm.Farm.World.addGhostObject(copy);
            ObjectCopies.enqueue(create, copy);
            return;
        }
    }
}
