using static engine.core.rules.Named;

namespace engine.core.rules;

public partial class ItemRecord
{
    // ---- identity and kind ----

    public int id;                                         // numeric type id of the item; key of the id index
    public string itemName = "";                           // unique item name; key of the name index; also a task tag
    [Names(Class)] public string? superClass;              // object class name that the object factory instantiates; also a task tag
    [Names(Word)] public string? itemType;                 // item category text used by rewards, shop icons, drops and quest help
    public int level;                                      // item level; an A/B variant in abtest may override it
    public Json taskTags = Json.empty;                     // extra task tags; see taskTagsAsList
    public bool pseudoItem;                                // resource that exists only as a counter, not as a map object (pseudo item)
    public bool isDecor;                                   // sort class in the level-up list (decoration)
    public bool isBuilding;                                // object is a building
    public bool isAnimal;                                  // sort class in the level-up list (animal)
    public bool isPet;                                     // object is a pet (collision checks of user actions)
    public bool isFruitTree;                               // sort class in the level-up list (fruit tree)
    public bool isProduct;                                 // item is a product (storage, mini market, draftsman)
    public bool isCollection;                              // item is a collection (quest help)
    public bool isFirClickerCollection;                    // Christmas park collection item
    public bool isPremiumCurrency;                         // item is the premium currency (season pass reward background)
    public bool isSeasonPassReward;                        // item is a season pass reward (sticker purchase window)

    // carried along, and read by nothing yet
    public bool withoutActiveClass, apply, isCraftProduct, isWorker, isTree, isStone, isRelic, isCollectionItem, isExpeditionProduct,
        collectionPartItem, firClickerCollectionPart, sticker, isAllowedOnFriendFarm, isCharacter, isFaction, allowedForFriendAction;
    public string? items, meta;
    public int workerLevel, version;

    // ---- names and texts ----

    [Key("description")] public string? storedDescription; // display name when descriptionKey is empty
    [Names(Text)] public string? descriptionKey;           // localization key of the item's name; see description
    [Key("descriptionText")] public string? storedDescriptionText; // long text when descriptionTextKey is empty
    [Names(Text)] public string? descriptionTextKey;       // localization key of the item's long text; see descriptionText
    public bool isLocalized;                               // texts are already localized (quest-like items)
    public string? descriptionAcc;                         // first plural form of the name (plural forms are chosen by count by the localization rules)
    public string? descriptionAcc2;                        // second plural form of the name
    public string? descriptionAcc5;                        // third plural form of the name
    public string? descriptionTextLocked;                  // text shown while the item is locked
    public string? descriptionTextInprogress;              // text shown while the item is in progress
    public string? descriptionTextScroll;                  // text shown on a scroll (relic crafting)

    // ---- model, view, animation and effects ----

    [Names(Word)] public string? modelType;                // "type_3d" or "type_2d": which view and model loader the object uses; any other value gives no view
    public string? modelName;                              // base name of the item's model file (seasonal variants below replace it)
    public string? modelPath;                              // model folder of buildings, pick decorations and present factories
    public bool highlightOnOver;                           // highlight the model while the pointer is over it (unless merge is 2)
    public bool highlightOnQueue;                          // tint the model while a command for it waits in the queue (unless merge is 2)
    public bool hasShadow;                                 // the object draws a shadow
    public bool isHighObject;                              // tall object: treated apart when picking what lies under the pointer
    public float liftUpFix;                                // model offset inside the object's view, vertical
    public float liftXFix;                                 // model offset inside the object's view, x
    public float liftYFix;                                 // model offset inside the object's view, depth
    public bool dontShowSelection;                         // no selection frame when selected
    public int helpZoomIndex;                              // camera zoom step used when the camera centres on the object
    public int merge;                                      // merge mode; 2 switches off hover and queue highlighting
    public bool hasTerrainMark;                            // object leaves a mark (dirt) on the terrain layer
    public int jumpAnimationTime;                          // duration of the open animation's jump
    public float yoyoAnimationTime;                        // duration of the open animation's yoyo
    public float yoyoAnimationForce;                       // force of the open animation's yoyo
    public string? typeOpenAnimation;                      // which open animation a reward decoration plays
    public int animationState;                             // state in which the object plays its "work" effect
    public bool animated;                                  // the object has animations
    public bool rotationModels;                            // one model per rotation ("r" and the rotation after the model name) in place of turning the view
    public bool hasGrass;                                  // the object's cells keep grass
    public float removeFadeoutTime;                        // fade-out time of a removed wild or clicker object
    public float liftUpSelection;                          // height of the 3D selection frame
    public int tooltipLiftUpFix;                           // vertical offset of the icons tooltip over the object

    // carried along, and read by nothing yet
    public string? alternativeModels, defaultAnimation;
    public int mouseCollisionType, mouseCollisions;
    public bool rotateInPreview, zoomInEnabled, alwaysCenterCamera;

    // ---- icons and seasonal variants ----

    [Names(Icon)] public string? iconName;                 // icon resource name used by icons, tooltips and windows
    [Names(Icon)] public string? iconNameFull;             // full-size icon name used by shop icons
    [Names(Icon)] public string? bigIconName;              // big icon of a resource
    [Names(Icon)] public string? iconNameValentinesSeason; // icon used in the Valentine's season
    [Names(Icon)] public string? iconNameSpringSeason;     // icon used in the spring season
    public string? modelNameValentinesSeason;              // model used in the Valentine's season
    public string? modelNameSpringSeason;                  // model used in the spring season
    public string? modelNameWinterSeason;                  // model used in the winter season
    [Names(Icon)] public string? iconBigName;              // big icon of a character or relic
    public Json iconPathForNetwork = Json.empty;           // icon per network
    [Names(Icon)] public string? iconFullCharacter;        // full-figure icon of a character
    public string? skinFWinter;                            // female skin in the winter season
    public string? skinFValentinesSeason;                  // female skin in the Valentine's season
    public string? skinFSpring;                            // female skin in the spring season
    [Names(Icon)] public string? iconFullCharacterWinter;  // full-figure icon in the winter season
    [Names(Icon)] public string? iconFullCharacterSpring;  // full-figure icon in the spring season
    [Names(Icon)] public string? iconFullCharacterValentinesSeason; // full-figure icon in the Valentine's season
    [Names(Icon)] public string? iconTaskpanelName;        // character icon on the task panel
    [Names(Icon)] public string? iconTaskpanelNameWinter;  // task panel icon in the winter season
    [Names(Icon)] public string? iconTaskpanelNameSpring;  // task panel icon in the spring season
    [Names(Icon)] public string? iconTaskpanelNameValentinesSeason; // task panel icon in the Valentine's season
    [Names(Icon)] public string? iconTutorName;            // character icon in tutorial and dialog windows
    [Names(Icon)] public string? iconTutorNameWinter;      // tutorial icon in the winter season
    [Names(Icon)] public string? iconTutorNameSpring;      // tutorial icon in the spring season
    [Names(Icon)] public string? iconTutorNameValentinesSeason; // tutorial icon in the Valentine's season
    [Names(Icon)] public string? iconBigNameWinter;        // big icon in the winter season
    [Names(Icon)] public string? iconBigNameSpring;        // big icon in the spring season
    [Names(Icon)] public string? iconBigNameValentinesSeason; // big icon in the Valentine's season
    [Names(Icon)] public string? iconTaskWindowName;       // character icon in the task window
    [Names(Icon)] public string? iconTaskWindowNameWinter; // task window icon in the winter season
    [Names(Icon)] public string? iconTaskWindowNameSpring; // task window icon in the spring season
    [Names(Icon)] public string? iconTaskWindowNameValentinesSeason; // task window icon in the Valentine's season
    [Names(Icon)] public string? iconNameWinterSeason;     // icon used in the winter season
    [Names(Item)] public string? mainOfferRewardWinter;    // main offer reward in the winter season
    [Names(Item)] public string? mainOfferRewardValentines; // main offer reward in the Valentine's season
    [Names(Item)] public string? mainOfferRewardSpring;    // main offer reward in the spring season

    // carried along, and read by nothing yet
    public string? bigConName, iconSketchName, iconLocked, iconFriendPanel, iconTutorLaughName, iconTutorDreaminessName, iconTutorSurpriseName;
    public Json iconsSet = Json.empty;

    // ---- size, placement and map rules ----

    public int width;                                      // size in map cells along x (values below 1 count as 1)
    public int height;                                     // size in map cells along y (values below 1 count as 1)
    public string? rotate;                                 // allowed rotations: a comma list is a cycle, "s" turns back by its number, one value toggles with 0
    public string? availableOnLocations;                   // locations with the item: "all" or ids joined by commas; empty reads as "0", home
    public bool multiBuy;                                  // after placing one from the shop, the buy tool stays active for another
    public bool visibleOnFriendsFarm;                      // client-made building places are shown on a friend's farm too
    public string? positionPlaceX;                         // x cell of a building place per location (a location list, see valueAt())
    public string? positionPlaceY;                         // y cell of a building place per location (a location list)
    public string? positionPlaceZ;                         // height of a building place per location (a location list with float values)
    public bool buildingPlace;                             // object is a building place (read by the move tool and by build completion)
    [Names(Item)] public string? equivalent;               // name of another item whose placed objects count as this type
    public bool selectable;                                // object can be selected on the map
    public float liftHeight;                               // height by which the object is lifted while dragged (0 or less: 1)
    public bool passable;                                  // characters may walk through the object's cells
    public int dependencyObjectType;                       // type id of an object that must stand on the map before this one can be bought or placed
    public bool waterPassable;                             // object may stand on water cells
    public Json connectingWith = Json.empty;               // item names this object connects with in the world's tile connection test
    public Json notConnectingWith = Json.empty;            // item names this object never connects with in that test
    public int maxConnectingTile;                          // limit used by that test
    public bool move;                                      // object may be moved
    public bool sell;                                      // object may be sold
    public float elevation;                                // height at which objects standing on this object's cells are drawn
    public Json objectTypeLimit = Json.empty;              // limit of placed objects of a type: its "name" entry names the counted type
    public bool isAccessibleOutExtension;                  // object is reachable outside the opened map extension
    public bool passableForFog;                            // fog may spread over the object's cells
    public string? objectTypes;                            // further type ids counted as this type, joined by commas
    public bool needCountProduce;                          // placed objects of this type also count the type they produce
    public string? defaultRotation;                        // rotation of a building place per location (a location list of degrees)
    public bool isGrass;                                   // grass object: animals may walk over it
    public string? requiredBuilding;                       // building type that must stand before a building place is created (a location list of type ids)
    public bool isFog;                                     // object is fog

    // carried along, and read by nothing yet
    public bool oneOnStage, shouldBeCoverByFog, inCommonField, outside, forcedCantMove;

    // ---- states, timers, rewards and pick interaction ----

    public Json objectStates = Json.empty;                 // one element per object state; see state()
    public int defaultCreateState;                         // state given to a newly created object
    public bool setStageAfterCreate;                       // on creation with no running timer, arm the tick timer for the first state's duration
    public string? canBeGotAtLocations;                    // location ids where a drop of this item may be rolled, joined by commas
    public bool dontHideTooltip;                           // the object's icons tooltip is frozen (stays shown)
    public bool postOnCreate;                              // on creation, unless an object of this type was placed before, send the "building_post" request
    public bool speedUpByGoldEnabled;                      // speed-up by premium currency is offered in the click tooltip
    public bool speedUpByMixtureEnabled;                   // speed-up by the speed mixture is offered in the click tooltip
    [Names(Item)] public string? otherRewardItems;         // further items the producer can give, joined by commas
    public bool isLootboxForKeys;                          // created item is a loot box opened by keys
    public string? dropIcon3dType;                         // 3D drop icon type of the item
    [Names(Cursor)] public string? customizeCursorTooltip; // cursor name for the customise and speed-up click tooltips
    public bool needAvatarAnimationToPick;                 // the avatar walks to the object and plays its action before a pick
    public string? avatarAnimation;                        // action that the avatar plays at a wild object (default: hacking)
    public string? avatarTool;                             // tool in the avatar's hand meanwhile
    public int timeLifeTask;                               // quest after which a post-with-gift object may be deleted
    public bool needOpenAnimation;                         // reward decoration plays an open animation when picked
    [Names(Cursor)] public string? pickCursor;             // cursor name shown for a pick
    public bool needPickCursor;                            // reward decoration shows the pick cursor in its tooltip
    public bool multitoolEnabled;                          // the multi-tool may act on this object and on similar objects
    public bool isChest;                                   // reward decoration is a chest
    public int repeatRewardCount;                          // how many times a reward decoration gives its reward
    public bool preparedRewards;                           // rewards are rolled in advance and kept with the object
    [Names(Item)] public string? rewardItem;               // item given by picking or removing the object
    [Names(Item)] public string? tooltipItem;              // item shown in the object's icons tooltip
    [Names(Text)] public string? waitTextKey;              // popup text key while the object waits
    [Names(Text)] public string? prepareTextKey;           // popup text key while the object prepares
    [Names(Item)] public string? pickTooltip;              // item shown over the object when it can be picked
    public float timeLife;                                 // life time of the object (pets, presents, post-with-gift objects)
    public bool needShowDecorDescriptionWindow;            // a click opens the decoration description window
    public bool dontSplitDropAtComboPick;                  // drops of a combined pick are not split
    [Names(Cursor)] public string? chooseCursor;           // cursor name of the choose tool
    public bool screenDrop;                                // drops fly from the screen instead of from the object
    [Names(Text)] public string? waitRewardTextKey;        // text key while a time-limited object waits for its reward
    public int canBeRemovedState;                          // state in which the choose tool may remove the object
    public bool isRandomGift;                              // drop is a random gift
    public int dropSplitParts;                             // number of parts a drop of this item is split into
    public bool noDrop;                                    // no drop icon is shown for the item
    public Json rewards = Json.empty;                      // reward tables by name (such as "complete"), read by the object classes and the reward engine

    // carried along, and read by nothing yet
    public bool notNeedLifeTimeTooltip, showDescriptionTextInTooltip, deleteOnDeath, forcedStateReward, noCheckNegativeValue;
    public string? customActionLeftIcon, customActionRightIcon, timeForState;

    // ---- animals, trees, wild and clicker objects ----

    public Json feedProducts = Json.empty;                 // products accepted by a post-with-gift object
    public Json gifts = Json.empty;                        // gift table of a post-with-gift object
    public bool createWithoutGrow;                         // wild object is created already grown
    public int needChops;                                  // chops needed to remove or build a clicker object
    [Names(Cursor)] public string? petPickCursor;          // cursor of a pet's pick of a wild object
    public bool availableAllChops;                         // all chops may be made at once
    public bool checkMaxEnergyToPick;                      // a pick of the wild object first checks that the energy suffices
    public bool isSeed;                                    // item is a seed planted in garden beds
    [Names(Item)] public string? shopProduct;              // product of a seed, animal or tree as shown in shop and tooltips
    [Names(Item)] public string? pickTooltipPreparing;     // the same for a clicker object while preparing
    public int chopsOnClick;                               // chops made by one click on a clicker object
    public int rewardLimit;                                // reward count limit of a clicker object
    public Json clickerConfig = Json.empty;                // clicker object settings (build rewards, spent item, chop drops)
    public bool buildOnClick;                              // clicker object builds on click
    public bool isChild;                                   // animal is a young animal
    public int needFeeds;                                  // feedings an animal needs before it yields
    [Names(Item)] public string? feedProduct;              // product fed to an animal or pet
    public int harvests;                                   // harvests of a fruit tree
    [Names(Cursor)] public string? multiPickCursor;        // multi-pick cursor of a wild object
    public Json canBeRemovedBy = Json.empty;               // what removes a wild object; its "factories" entry names factory helpers, joined by commas

    // carried along, and read by nothing yet
    public bool needGrow;
    public string? animalType;

    // ---- buildings, production and crafting ----

    public int requiredTask;                               // quest that must be complete before the building can be built or used
    public string? produceCoords;                          // cell at which the replacing object is placed, written x:y:z (default: this object's cell)
    public string? produceRotation;                        // rotation of the replacing object (default: this object's rotation)
    public bool needAutoSellOffer;                         // buildings and factories offer to sell themselves when done
    [Names(Text)] public string? customTitle;              // text key of a building's title in its build and step texts
    public string? craftMarker;                            // text key prefix for the craft and collect names of an exchange post
    [Names(Item)] public string? collectProduct;           // product collected from a present factory
    public Json requiredForBuildings = Json.empty;         // building names that need this item (the shop shows which buildings need it)
    public Json exchangeItems = Json.empty;                // exchange post recipes
    [Names(Text)] public string? btnCreate;                // text key of the create button in craft icons
    public bool isExcavationsTitle;                        // building texts use the excavation wording
    public bool removeOnBuild;                             // the object can be built even without a produceBuild; building removes it
    [Names(Item)] public string? produceBuild;             // what replaces this object; see Replacement
    public int currentBuildStep;                           // build step of this building stage
    public int finalBuildStep;                             // last build step of the building
    public string? requiredEvent;                          // event required to open the build window
    public bool canProduce;                                // object is a producer
    public int maxImproves;                                // maximum improvements of a factory
    public int minQueue;                                   // minimal craft queue length of a factory
    public int productsInCraft;                            // items crafted at once by a factory
    public int timeLimitedQueueMaxSize;                    // maximum of time-limited extra queue slots
    public Json craftItems = Json.empty;                   // recipes of a factory
    public int barnSize;                                   // storage size of a factory helper
    public bool updateCamera;                              // camera moves when the build completes
    [Names(Text)] public string? emptyFactoryDesc;         // text key shown for an empty factory
    public string? factoryTag;                             // tag for the craft and collect names of the draftsman
    public Json allStepsCraftItems = Json.empty;           // draftsman recipes per build step
    public int additionNeighboursLimit;                    // neighbour limit added by the friends club
    public Json materials = Json.empty;                    // materials of a park factory
    public bool allowedToCraft;                            // relic may be crafted
    [Names(Word)] public string? draftsmanTab;             // draftsman window tab of the recipe
    [Names(Item)] public string? produceOnClick;           // building produced when a creatable building place is clicked
    public int requiredLocation;                           // location that must be open before a cave building place can be built
    [Names(Item)] public string? requiredUnlock;           // unlock that must exist before a cave building place can be built

    // carried along, and read by nothing yet
    public int maxWorkers, upgradeLevel;
    public string? slots, presentRewardTimeTooltip, presentFactoryReadyTooltip, fullCraftTime;
    public bool canUpgrade;

    // ---- characters, avatar, skins and pets ----

    public float walkSpeed;                                // walking speed of a character
    public float runSpeed;                                 // running speed of a character
    public int defaultXPosition;                           // cell where a character appears, x
    public int defaultYPosition;                           // cell where a character appears, y
    public int defaultZPosition;                           // cell where a character appears, height
    public int maxBowls;                                   // number of food bowls of a pet house
    public bool customizeEnabled;                          // object has customisation skins; size, rotation and model come from the current skin
    public Json customizeSkins = Json.empty;               // the skins (customisation records)
    public int sex;                                        // sex of an avatar customisation item or character
    [Names(Sound)] public string? clickSounds;             // click sounds of a character
    [Names(Sound)] public string? workSounds;              // work sounds of a character
    [Names(Sound)] public string? ambientSounds;           // ambient sounds of a character
    public string? skinM;                                  // default male body-part skin
    public string? skinF;                                  // default female body-part skin
    public string? skin;                                   // skin of a character or of the avatar
    public bool canWalk;                                   // pet walks about
    public int movementsRadius;                            // radius of a pet's wandering and away schedules
    public int energyFromFood;                             // energy a pet gains from food
    public string? petHouse;                               // type id of a pet's house
    public string? customTimeField;                        // time field of a pet shop icon
    [Names(Cursor)] public string? whistleCursor;          // whistle cursor of a pet house
    [Names(Cursor)] public string? foodCursor;             // food cursor of a pet house
    public Json petsShopItems = Json.empty;                // items of the pets shop

    // carried along, and read by nothing yet
    public string? hireTimeOptions, hireSkils;
    public bool onlyHired, isAllowedToChangeSex, isAvatarCustomizationItem, changeHomeDisabled;

    // ---- shop, visibility and purchase gates ----

    [Names(Word)] public string? shopDepartment;           // shop department (tab) that sells the item
    [Names(Shelf)] public string? shopSubDepartment;       // sub-tab inside the department
    public int sortOrder;                                  // ordering key in shop lists, customisation lists and gift lists
    public bool isForLevelUpWindow;                        // listed in the level-up window as newly available
    public bool currencyForShop;                           // resource counts as shop currency in requirement and reward checks
    public string? shoppableTimeStart;                     // date from which the item is sold
    public string? shoppableTimeEnd;                       // date until which the item is sold
    [Names(Text)] public string? onSellOfferText;          // text key of the confirmation shown when the object is sold
    [Names(Text)] public string? shopButtonText;           // text on the shop icon's buy button
    [Names(Item)] public string? baseShop;                 // name of the shop item this one extends
    public string? onlyTextOnShopButton;                   // shop button shows text only
    public bool needExtraShopIcon;                         // the shop shows an extra icon for the item
    [Names(Text)] public string? extraShopIconDescKey;     // text key of the help text of the extra shop item
    public string? disabledOnNetworks;                     // networks without the item: "all", "available" (none) or prefixes by commas
    public string? hideIf;                                 // shop hide condition
    public string? hideIfTask;                             // quest whose completion hides the item in the shop
    [Names(Item)] public string? hideIfItem;               // item whose ownership hides this one in the shop
    public bool canGetForAds;                              // can be had for watching a rewarded video
    public string? shoppableNewItemTimeStart;              // start of the period in which the shop marks the item as new
    public string? shoppableNewItemTimeEnd;                // end of that period
    public Json itemTypeCreating = Json.empty;             // item types this shop item creates
    [Names(Item)] public string? specialItem;              // special mini-market marker
    public bool shoppable;                                 // item is sold in the shop
    public bool isFree;                                    // sticker that everybody may send
    public bool newItem;                                   // item is marked new in its list
    public int limited;                                    // purchase or production limit of the item
    public bool isPremiumItem;                             // premium item marker (also read from customisation skins)
    public string? showIfTaskGroup;                        // quest group whose state shows the item in the shop
    public string? showIf;                                 // shop show condition (events, levels)
    public int requiredLevel;                              // player level required to buy or use the item
    [Names(Text)] public string? conditionReceivingItem;   // condition on which the bought item is received
    public int showIfTask;                                 // quest whose state shows the item
    public bool needHideOnLimited;                         // the shop hides the item once its limit is reached
    public string? activeOnEvent;                          // event during which the item is active
    public string? requiredForSell;                        // condition for selling, shown in the level-up window
    public int saleSplash;                                 // sale splash shown on a buff icon
    [Names(Text)] public string? panelTextKey;             // text key shown on the shop item's panel
    public bool isBaseMaterial;                            // product filter: base material
    public bool isAnimalProduct;                           // product filter: animal product
    public bool isPlantProduct;                            // product filter: plant product
    public bool isWildProduct;                             // product filter: wild product
    public bool isBuildingProduct;                         // product filter: building product
    public string? activeEventLevel;                       // event level at which the item is active
    public bool isFruitTreeProduct;                        // product filter: fruit tree product
    public string? extraShopHelperHandler;                 // help handler started when the extra shop item is bought
    public int pseudoLimited;                              // purchase limit of a pseudo item
    public int nextBuyTimeLength;                          // hours before the item can be bought again
    public bool needVideoShopIcon;                         // the shop shows a video icon for the item
    public bool isFlowerCollection;                        // product filter: flower collection
    public bool needShopOpenButton;                        // shop item shows an open button
    public bool woodPanelBack;                             // shop item uses the wooden panel background
    public bool noVipSplash;                               // shop item shows no VIP splash
    public string? availableOnNetworks;                    // networks with the item: "all" or prefixes joined by commas; empty reads as "all"
    public Json specialTooltipForObjects = Json.empty;     // item names of map objects over which the item is offered in a special tooltip
    [Names(Text)] public string? topSalesKey;              // text key of the top-sales label
    [Names(Word)] public string? shopBanner;               // banner of the shop item
    public string? topSalesLabel;                          // top-sales label of the shop item

    // carried along, and read by nothing yet
    public bool willBeLater, needShopGetButton, showOnNextBuyState, isAllTab;
    public int limiteed, limit, saleSplah, productSortOrder, shopContainerFrame;

    // ---- payment packs, offers and adverts ----

    public bool isAdvertisingSubscription;                 // shop item is an advertising subscription
    public Json advertisingSubscriptionTriggers = Json.empty; // trigger names of the advertising subscription
    public Json videoSettings = Json.empty;                // rewarded and interstitial video settings; its "video_enable" entry gates the object's video offers
    public bool needShowVideoButton;                       // a video button is offered (reward decorations, mini market, shop)
    [Names(Word)] public string? adsType;                  // kind of video that unlocks the item in the shop
    public string? triggerName;                            // video trigger name used when the item is had for a video
    public string? payQuestOfferShop;                      // shop opened by a paid-quest offer
    public string? payQuestOfferFullShop;                  // full shop opened by a paid-quest offer
    public int totalProfit;                                // profit figure shown in offer and decoration windows
    public string? offerAction;                            // offer action opened by quest help
    public bool isSkinUnlock;                              // season pass reward unlocks a skin
    public string? paymentGroup;                           // payment group of a payment pack
    public bool paymentItem;                               // item is added to payment sets
    public string? paymentCost;                            // price of a payment item or buff
    public bool showManyReward;                            // shop item shows many rewards
    [Names(Text)] public string? timeHelpKey;              // time help text key of an offer window
    public int dailyProfit;                                // daily profit figure shown in an offer window
    public bool canGetForSurvey;                           // item can be had for a survey
    public int offerPanelType;                             // HUD offer panel that shows the item
    public bool canDiscount;                               // payment set may be discounted
    public bool showContentTooltip;                        // icon shows a content tooltip (offers, gift sending, shop)
    public bool inActionList;                              // shop item is listed in the action list
    public bool isTimeOffer;                               // item is a time-limited offer
    [Names(Item)] public string? bonusOfferReward;         // bonus reward of an offer with decoration
    [Names(Item)] public string? mainOfferReward;          // main reward of a paid-quest offer
    [Names(Icon)] public string? topOfferIcon;             // top icon of an offer window
    [Names(Word)] public string? offerWindowName;          // window opened for the shop item
    public bool panelHorizontalText;                       // shop panel text runs horizontally
    public bool showVipReward;                             // shop item shows its VIP reward
    public bool showInterstitial;                          // buying the shop item shows an interstitial video
    public string? illustrationPath;                       // illustration of a paid-quest offer window; of a dialog, the film before which it is said
    [Names(Text)] public string? descHeaderEventKey;       // header text key of an event offer
    [Names(Text)] public string? descEventKey;             // description text key of an event offer
    public bool isSeasonPassPack;                          // payment pack belongs to the season pass
    public bool forceWindowShowed;                         // shop item forces its window to show
    public bool firstPlace;                                // offer is sorted first on the HUD's right panel
    public bool dontShowWhenVideoDisable;                  // video-currency shop item is hidden when videos are unavailable

    // carried along, and read by nothing yet
    public bool isForRewardedVideo;
    public int offerPriority, timeOfferLength, timeOfferRollback;
    public Json saleOfferText = Json.empty, relatedActions = Json.empty;
    public string? maxPayGroup, offerPaymentGroup, offerPaymentGroupRandom;

    // ---- storage, gifts, travel and trade ----

    public bool giftFromBarn;                              // may be sent as a gift from the barn and added to the wish list
    public bool freeGift;                                  // free daily gift item (quest help)
    [Names(Word)] public string? storageDepartment;        // storage window tab of the item
    public int shipmentOrderType;                          // sea-trade order type started when this chest is built
    public bool viewBuildingInBoatWnd;                     // building is listed in the cargo window's buildings tab
    public bool canPlaceToShed;                            // object may be sent to the shed
    public string? freeTripFrom;                           // location ids, or "all", from which the item may be taken to the home location free of charge
    [Names(Word)] public string? exchangeDepartment;       // department (tab) of an exchange item
    public bool canTrip;                                   // item may be loaded for a trip to another location
    public int weight;                                     // weight of one unit in trip cargo and boat loads
    public int locationId;                                 // target location of a trip-by-click object
    public string? newAvatarPositionX;                     // avatar x after a trip by click
    public string? newAvatarPositionY;                     // avatar y after a trip by click
    public bool isFood;                                    // item is travel food
    public int shipmentCustomerPoints;                     // loyalty points paid by a sea-trade order for the item
    public int freeGiftPlayedDays;                         // days played needed before the free gift may be sent
    public int freeGiftLevel;                              // level needed before the free gift may be sent
    public string? openOnLocations;                        // locations where the storage item may be opened
    public int calories;                                   // calories of travel food
    public bool isForOpenOnly;                             // an accepted gift is opened at once: state 0 pays out under "open" in place of the item
    public string? freeGiftType;                           // free gift kind
    public Json count = Json.empty;                        // quantities; element 0 is the maximum quantity of a gift
    public bool notShowInStorage;                          // item is left out of the storage window
    public bool notShowInRewards;                          // item is left out of the reward lists of build windows
    public bool giftForHidden;                             // gift used for hidden gifts
    public int sendGiftCost;                               // cost of sending the item by park mail
    public int giftOnLocation;                             // location on which the gift is available
    public bool isUnionGift;                               // clan gift
    [Names(Item)] public string? mainReward;               // main reward item of a relic or traveller expedition
    public string? customerGroup;                          // trader faction of a sea-trade order
    [Names(Item)] public string? pointsName;               // loyalty points item of a trader faction
    public int boatId;                                     // boat of a trader faction
    public bool showStorageWindowOnApply;                  // applying the resource opens the storage window

    // carried along, and read by nothing yet
    public bool hasPostcard, placeToShedAfterTrip, isEventGift, canMakeOrders;
    public int maxMarketSell, maxCountPerOrder, customerGroupItem, customerMin, customerMax, dailyGroupItem, dailyEventMin, dailyEventMax,
        shipmentGroup;
    public Json location = Json.empty;

    // ---- quests, dialogs and speakers ----

    public bool requestable;                               // a quest goal on this item may be asked of friends
    public int taskId;                                     // quest bound to the item (hidden-decor tasks, unlock counters, resource getters)
    public int taskIdForDialog;                            // quest completed by a dialog item
    public int requiredDialog;                             // dialog that must be completed first
    [Names(Text)] public string? didozoSingleMessage;      // message key shown by the character when the resource is applied
    public Json abtest = Json.empty;                       // test variants that override level, icons, states, required level, payment cost and offer rewards
    public Json require = Json.empty;                      // requirements of quest-like items
    public int requiredTaskForMsg;                         // quest whose absence shows taskMsgKey on the build window
    [Names(Text)] public string? taskMsgKey;               // message key shown when requiredTaskForMsg is not complete
    public bool autoStart;                                 // quest-like item starts by itself
    [Names(Item)] public string? character;                // character who speaks for a quest, tutorial step or order
    public bool isDialog;                                  // drop item is a dialog
    public bool bigDialog;                                 // dialog is shown big
    public string? hideWinExclusionNames;                  // windows not hidden while the avatar message window shows
    public Json messages = Json.empty;                     // messages of a dialog item
    public int completeDialog;                             // dialog completed with the quest
    public int showCompleteWindowByNextLocationId;         // location id whose complete window follows the dialog
    public string? questName;                              // quest name used when a quest reward is applied

    // carried along, and read by nothing yet
    public bool tutorialItem;

    // ---- buffs ----

    public bool dynamicBuff;                               // season pass reward that is a buff: its button says activate, not take
    public bool isBuff;                                    // item is a buff
    public int offerWaitTime;                              // wait time before a buff offer
    public int completeWaitTime;                           // wait time after a buff completes
    public Json offerCallbackTime = Json.empty;            // callback times of a buff offer
    public string? buffType;                               // buff type
    public bool canProlong;                                // buff may be prolonged
    public string? effectText;                             // the buff's effect, as the player reads it
    public float effect;                                   // strength of the buff's effect
    public Json buffItems = Json.empty;                    // buff items by number
    public int timeActivation;                             // activation time of a buff
    public string? payment;                                // payment of a buff purchase

    // ---- mini-games, spreading, shooting range and hidden decor ----

    public string? spreadRotations;                        // rotations used when the object is spread by the spreading tool
    public int defaultSpreadState;                         // state given to a spread copy
    public int hiddenDecor;                                // hidden-decor search marker
    public string? relatedSpreadObjectsPool;               // ids of the objects a spread anchor spreads, joined by commas
    public int relatedSpreadCount;                         // number of objects a spread anchor spreads
    public string? relatedSpreadPositionX;                 // x positions of spread objects
    public string? relatedSpreadPositionY;                 // y positions of spread objects
    [Names(Item)] public string? ammo;                     // ammunition item of the shooting range
    public int maxScore;                                   // score at which the shooting range pays its jackpot
    public Json shootingScores = Json.empty;               // score table of the shooting range
    public Json shootingRewards = Json.empty;              // rewards of the shooting range
    public string? selectorImagePath;                      // selector picture of a mini-game piece
    public string? freezeImagePath;                        // freeze picture of a mini-game piece
    public bool isPremiumCell;                             // premium cell of the pairs puzzle (its reward is paid on deletion)

    // carried along, and read by nothing yet
    public int hiddenDecorDraft, hiddenDecorExchange, sequenceShootCount;
    public string? miniGameManagerClass, iconPathLong, iconPathCorner, iconPathStart;
    public bool isMiniGame, isMiniGameObject, isPremium;
    public Json miniGame = Json.empty;
}
