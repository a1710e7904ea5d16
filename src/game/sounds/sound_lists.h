#pragma once

#include "engine/basics/enum_names.h"

#include <cstdint>

// The sounds and effects that the game's objects name. Stored by name, as "PickSounds_Wood".
namespace game {

enum class SystemSounds : int32_t {
    IntroMusic, IntroAmbience,
};
ENUM_NAMES(SystemSounds, IntroMusic, IntroAmbience)

enum class PickSounds : int32_t {
    Pick, Metal, Clothes, Tesla, Wood, Clay, Glass, Plastic, Hay, Book, Chain, Spray, Tool, Stone, Treasure,
    Projectile, Car, Shaker, Toy, DiamondBig1, DiamondBig2, DiamondBig3, Diamond, Ice, HeavyRock, Gel, Water,
};
ENUM_NAMES(PickSounds, Pick, Metal, Clothes, Tesla, Wood, Clay, Glass, Plastic, Hay, Book, Chain, Spray, Tool,
           Stone, Treasure, Projectile, Car, Shaker, Toy, DiamondBig1, DiamondBig2, DiamondBig3,
           Diamond, Ice, HeavyRock, Gel, Water)

enum class DropSounds : int32_t {
    Drop, Metal, Clothes, Tesla, Wood, Clay, Glass, Plastic, Hay, Book, Chain, Pan, Stone, Treasure, Projectile,
    Shaker, Toy, Ball, BabyBed, Diamond, Ice, IceBox, HeavyRock, Gel, Water,
};
ENUM_NAMES(DropSounds, Drop, Metal, Clothes, Tesla, Wood, Clay, Glass, Plastic, Hay, Book, Chain, Pan, Stone,
           Treasure, Projectile, Shaker, Toy, Ball, BabyBed, Diamond, Ice, IceBox, HeavyRock, Gel,
           Water)

enum class Medvale_Floor1_Sounds : int32_t {
    PosterScroll, Sucess, Fail, DripDrop1, DripDrop2, DripDrop3, DripDrop4, TemperatureRising, Parrot1, Parrot2,
    Wings1, Wings2, Chameleon, Selection, ElectricDoors, SpongeLoop, OilRun, TVMachineBoot, TVMachineShutdown,
    TVMachineLoading, TVGameSuccess, TVGameCheer, TVGamePositive, TVGameNegative, TVGameCrash, TVGameShuffle,
    MiniGame3Music, MiniGame3PlayerBounce, MiniGame3PlayerSpawn, MiniGame2Music, MiniGame2PlayerAction,
    MiniGame2QueueMove, MiniGame1Music, MiniGame1PlayerAction, PenWritingLoop,
};
ENUM_NAMES(Medvale_Floor1_Sounds, PosterScroll, Sucess, Fail, DripDrop1, DripDrop2, DripDrop3, DripDrop4,
           TemperatureRising, Parrot1, Parrot2, Wings1, Wings2, Chameleon, Selection, ElectricDoors,
           SpongeLoop, OilRun, TVMachineBoot, TVMachineShutdown, TVMachineLoading, TVGameSuccess,
           TVGameCheer, TVGamePositive, TVGameNegative, TVGameCrash, TVGameShuffle, MiniGame3Music,
           MiniGame3PlayerBounce, MiniGame3PlayerSpawn, MiniGame2Music, MiniGame2PlayerAction,
           MiniGame2QueueMove, MiniGame1Music, MiniGame1PlayerAction, PenWritingLoop)

enum class Medvale_Floor2_Sounds : int32_t {
    Snap, DrawerOpen, DrawerClose, CurtainsOpen, CurtainsClose, DoorsOpen, DoorsClose, SlidingDoorsOpen,
    SlidingDoorsClose, WaterSplash, WaterLoop, BlowDryer, Trash, Shampoo, ToiletFart, ToiletFlush,
    WashingMachineOpen, WashingMachineClose, GasBreathing, ClickTiny, ClickDouble, KeyboardClick1,
    KeyboardClick2, HandleSqueakOpen, HandleSqueakClose, ElevatorStart, ElevatorEnd, ElevatorLoop,
    GlassDoorLoop, GlassDoorClose, FridgeOpen, FridgeClose, MachineLoop, Print, PrintQuick, SteamBurst,
    KettleWhistle, KettleBoil, VirusExplosion, CartoonPop, WaterDrain, JingleGrow, JingleBubbles, CartoonJingle,
    AmbientElectricHumHigh, AmbientElectricHumLow, AmbientOcean, AmbientComputer, ComputerBootSequence,
    ComputerBeepSingle, RollerWheels, LightSwitch, AmbientCrickets, AmbientGrassLand, AmbientGrassLandMuffled,
    AmbientLab, AmbientChemicalLab, AmbientRefrigerator, AmbientSeagulls, AmbientWind, AmbientCuckoo, Fax,
    FaxWithBeep, ClickBig, VendingWhirr, Bubbling, BubbleBoing, CameraFlash, HeartMonitor, LidOpen, LidClose,
    ElectricGenerator, Radio0, Radio1, Radio2, Radio3, Hammer, Spanner1, Spanner2, OilStart, OilStop, OilFull,
    ScannerScanning, ScannerStart, ScannerEnd, ScannerNo, ScannerYes, ScannerIdle, HeliStart, HeliStop,
    HeliLoop, HeliWind, RobotWorkingLoop, SprayMist, CatMeow, ExperimentIceLoop, ExperimentWaterLoop,
    ExperimentElectricLoop, JuiceMachineLoop, KeyboardLoop, WaterSprayLoop, VacuumLoop, Sniffle1, Sniffle2,
    Sniffle3, Sneeze1, Sneeze2, Sneeze3, VaccinationStart, VaccinationLoop, VaccinationEnd, Achievement,
    GlassHit,
};
ENUM_NAMES(Medvale_Floor2_Sounds, Snap, DrawerOpen, DrawerClose, CurtainsOpen, CurtainsClose, DoorsOpen, DoorsClose,
           SlidingDoorsOpen, SlidingDoorsClose, WaterSplash, WaterLoop, BlowDryer, Trash, Shampoo,
           ToiletFart, ToiletFlush, WashingMachineOpen, WashingMachineClose, GasBreathing,
           ClickTiny, ClickDouble, KeyboardClick1, KeyboardClick2, HandleSqueakOpen,
           HandleSqueakClose, ElevatorStart, ElevatorEnd, ElevatorLoop, GlassDoorLoop,
           GlassDoorClose, FridgeOpen, FridgeClose, MachineLoop, Print, PrintQuick, SteamBurst,
           KettleWhistle, KettleBoil, VirusExplosion, CartoonPop, WaterDrain, JingleGrow,
           JingleBubbles, CartoonJingle, AmbientElectricHumHigh, AmbientElectricHumLow,
           AmbientOcean, AmbientComputer, ComputerBootSequence, ComputerBeepSingle, RollerWheels,
           LightSwitch, AmbientCrickets, AmbientGrassLand, AmbientGrassLandMuffled, AmbientLab,
           AmbientChemicalLab, AmbientRefrigerator, AmbientSeagulls, AmbientWind, AmbientCuckoo,
           Fax, FaxWithBeep, ClickBig, VendingWhirr, Bubbling, BubbleBoing, CameraFlash,
           HeartMonitor, LidOpen, LidClose, ElectricGenerator, Radio0, Radio1, Radio2, Radio3,
           Hammer, Spanner1, Spanner2, OilStart, OilStop, OilFull, ScannerScanning, ScannerStart,
           ScannerEnd, ScannerNo, ScannerYes, ScannerIdle, HeliStart, HeliStop, HeliLoop, HeliWind,
           RobotWorkingLoop, SprayMist, CatMeow, ExperimentIceLoop, ExperimentWaterLoop,
           ExperimentElectricLoop, JuiceMachineLoop, KeyboardLoop, WaterSprayLoop, VacuumLoop,
           Sniffle1, Sniffle2, Sniffle3, Sneeze1, Sneeze2, Sneeze3, VaccinationStart,
           VaccinationLoop, VaccinationEnd, Achievement, GlassHit)

enum class NullEffects : int32_t { Null };
ENUM_NAMES(NullEffects, Null)

enum class UncategorizedEffects : int32_t {
    ClothesWear, RockShardsLine, Eating, CannonSmoke, VirusExplosion, StarsTwinkle, SimpleBlast,
};
ENUM_NAMES(UncategorizedEffects, ClothesWear, RockShardsLine, Eating, CannonSmoke, VirusExplosion, StarsTwinkle,
           SimpleBlast)

} // namespace game
